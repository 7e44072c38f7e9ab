import { act, fireEvent, screen } from '@testing-library/react-native';
import { renderRouter } from 'expo-router/testing-library';
import { useLocalReadStore } from '@/records/queries/localReadStore';
import { LocalReadError } from './LocalReadError';

test('several failed reads are told as one, and tried again together', () => {
  const { report } = useLocalReadStore.getState();
  const app = renderRouter({ index: LocalReadError, sync: () => null });
  expect(screen.queryByText(/could not be read/)).toBeNull();

  const retries = { classes: jest.fn(), learners: jest.fn() };
  act(() => {
    report('1', { message: 'The classes could not be read.', retry: retries.classes });
    report('2', { message: 'The learners could not be read.', retry: retries.learners });
  });
  expect(screen.getByText('The classes could not be read.')).toBeVisible();
  fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  for (const retry of Object.values(retries)) expect(retry).toHaveBeenCalledTimes(1);

  act(() => report('1', null));
  expect(screen.getByText('The learners could not be read.')).toBeVisible();
  fireEvent.press(screen.getByRole('button', { name: 'Open Sync' }));
  expect(app.getPathname()).toBe('/sync');
  act(() => report('2', null));
});
