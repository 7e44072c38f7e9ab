import { act, fireEvent } from '@testing-library/react-native';
import { router } from 'expo-router';
import { renderRouter, screen } from 'expo-router/testing-library';
import { Text } from 'react-native';
import { onHardwareBack } from '@/platform/hardwareBack';
import { useConnectivityStore } from '../connectivity/connectivityStore';
import { useSessionStore } from '../session/sessionStore';
import { correctReviewedStudents, discardReviewed } from '../sync/review';
import { HeldChanges } from './HeldChanges';
import { SyncReviewScreen } from './SyncReviewScreen';

jest.mock('@/platform/hardwareBack', () => ({ onHardwareBack: jest.fn(() => () => {}) }));
jest.mock('../sync/review', () => ({
  readReviewedStudents: jest.fn(async () => []),
  correctReviewedStudents: jest.fn(async () => undefined),
  restoreReviewed: jest.fn(async () => 0),
  discardReviewed: jest.fn(async () => 1),
}));

/** Long enough to have seen what comes up. */
const look = () => act(() => jest.advanceTimersByTime(400));

const press = async (name: string) => {
  await act(async () => void fireEvent.press(screen.getByRole('button', { name })));
  look();
};

test('a discard that fails says so in the question, which stays open', async () => {
  useConnectivityStore.setState({
    ownerId: 'andrea',
    reviewCount: 1,
    review: [{ table: 'students', count: 1 }],
  });
  renderRouter({ index: () => <HeldChanges onRetry={() => {}} /> });
  await press('Discard');
  const problem = /^Could not discard the changes\s+Nothing was removed/;
  expect(screen.queryByText(problem)).toBeNull();

  jest.mocked(discardReviewed).mockRejectedValueOnce(new Error('The phone refuses.'));
  await press('Discard Changes');
  expect(screen.getByText(problem)).toBeTruthy();
  expect(screen.getByText('Discard 1 change?')).toBeTruthy();
});

test('the phone’s back button waits for a running save', async () => {
  useSessionStore.setState({ session: { user: { id: 'andrea' } } as never });
  const app = renderRouter({
    index: () => <Text>Home</Text>,
    sync: () => <Text>Sync</Text>,
    'sync-review': SyncReviewScreen,
  });
  await act(async () => router.push('/sync'));
  await act(async () => router.push('/sync-review'));
  look();
  let finish = () => {};
  jest.mocked(correctReviewedStudents).mockReturnValueOnce(
    new Promise((resolve) => {
      finish = resolve;
    }),
  );
  await press('Save and retry sync');
  const [answer] = jest.mocked(onHardwareBack).mock.lastCall ?? [];
  expect(answer?.()).toBe(true);
  await act(async () => finish());
  expect(app.getPathname()).toBe('/sync');
  expect(answer?.()).toBe(false);
});
