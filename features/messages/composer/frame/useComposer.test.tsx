import { act, fireEvent, screen } from '@testing-library/react-native';
import { router, Stack } from 'expo-router';
import { renderRouter } from 'expo-router/testing-library';
import { useState } from 'react';
import { Text } from 'react-native';
import { useConnectivityStore } from '@/backend/connectivity/connectivityStore';
import { TIME_PASSED } from '@/domain/messages/deliveryTime';
import type { QueueSummary } from '@/domain/messages/queueRequests';
import { Button } from '@/presentation/Button';
import { UnclearOutcome } from '../../ledger/unclearOutcome';
import { useComposer } from './useComposer';

jest.mock('@/platform/network', () => ({ subscribeToNetwork: () => () => {} }));

const SUMMARY: QueueSummary = {
  queued: 2,
  recipients: 1,
  skippedNoContact: 0,
  skippedNoConsent: 0,
  skippedOptedOut: 0,
};
const UNCLEAR = new UnclearOutcome().message;

const queue = jest.fn<Promise<QueueSummary>, [string[]]>();
const onQueued = jest.fn();

function Draft() {
  const [classIds, setClassIds] = useState(['math', 'arts']);
  const [problem, setProblem] = useState<string | null>(null);
  const { onContinue, busy, questions } = useComposer({
    messages: 'reports',
    problems: [problem],
    request: classIds,
    queue,
    failed: 'Reports could not be queued.',
    question: { title: 'Queue reports?', message: 'Really?', primaryLabel: 'Queue' },
    isDraft: true,
    onQueued,
  });
  return (
    <>
      <Text>{busy ? 'busy' : 'idle'}</Text>
      <Button label="Review & Queue" onPress={onContinue} />
      <Button label="Archive" onPress={() => setClassIds(['math'])} />
      <Button label="Choose No Channel" onPress={() => setProblem('Select email, SMS, or both.')} />
      <Button label="Let Time Pass" onPress={() => setProblem(TIME_PASSED)} />
      {questions}
    </>
  );
}

const find = (name: string) => screen.queryByRole('button', { name });
const press = (name: string) =>
  fireEvent.press(screen.getByRole('button', { name, includeHiddenElements: true }));
const wait = (delayMs: number) => act(() => jest.advanceTimersByTimeAsync(delayMs));
async function ask() {
  press('Review & Queue');
  await wait(1000);
}

let app: ReturnType<typeof renderRouter>;

beforeEach(async () => {
  queue.mockReset();
  onQueued.mockReset();
  app = renderRouter({
    _layout: () => <Stack />,
    index: () => <Text>Home</Text>,
    messages: () => <Text>Message Tracking</Text>,
    send: Draft,
  });
  act(() => router.push('/send' as never));
  await wait(1000);
  press('Review & Queue');
  await ask();
});

test('two presses in one instant queue once, and nothing is queued again afterwards', async () => {
  queue.mockResolvedValue(SUMMARY);
  const button = screen.getByRole('button', { name: 'Queue' });
  act(() => {
    fireEvent.press(button);
    fireEvent.press(button);
  });
  await wait(1000);
  expect(queue.mock.calls).toEqual([[['math', 'arts']]]);
  expect(onQueued).toHaveBeenCalledWith(SUMMARY);
  await ask();
  expect(find('Queue')).toBeNull();
});

test('a passed time is refused by the call and told in the question, which can be answered again', async () => {
  queue.mockRejectedValueOnce(new Error(TIME_PASSED));
  queue.mockResolvedValueOnce(SUMMARY);
  press('Let Time Pass');
  press('Queue');
  await wait(1000);
  expect(screen.getByText(TIME_PASSED)).toBeTruthy();
  press('Queue');
  await wait(1000);
  expect(onQueued).toHaveBeenCalledTimes(1);
});

test('after a lost answer nothing is sent again before the teacher has looked', async () => {
  queue.mockRejectedValue(new UnclearOutcome());
  press('Queue');
  await wait(1000);
  press('Keep Reviewing');
  await wait(1000);
  await ask();
  expect(screen.getByText(UNCLEAR)).toBeTruthy();
  expect(find('Queue')).toBeNull();
  press('View Messages');
  await wait(1000);
  expect(app.getPathname()).toBe('/messages');

  act(() => router.back());
  await wait(1000);
  await ask();
  expect(find('Queue')).toBeTruthy();
  expect(queue).toHaveBeenCalledTimes(1);
});

test('without an answer the draft is free again after 45 seconds, and a late one changes nothing', async () => {
  let answer = (_summary: QueueSummary) => {};
  queue.mockReturnValue(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  press('Queue');
  await wait(44_000);
  expect(screen.getByText('busy', { includeHiddenElements: true })).toBeTruthy();
  await wait(2000);
  expect(screen.getByText('idle', { includeHiddenElements: true })).toBeTruthy();
  expect(screen.getByText(UNCLEAR)).toBeTruthy();
  answer(SUMMARY);
  await wait(1000);
  expect(onQueued).not.toHaveBeenCalled();
});

const setOnline = (isOnline: boolean) =>
  act(() => useConnectivityStore.getState().setNetworkAvailable(isOnline));

test.each([
  ['a sync changes whom the messages go to', () => press('Archive'), false],
  ['the network is gone when it is answered', () => setOnline(false), true],
  ['a channel is missing when it is answered', () => press('Choose No Channel'), true],
])('the question closes and sends nothing when %s', async (_case, change, isAnswered) => {
  change();
  if (isAnswered) press('Queue');
  await wait(1000);
  expect(find('Queue')).toBeNull();
  expect(queue).not.toHaveBeenCalled();
  setOnline(true);
});
