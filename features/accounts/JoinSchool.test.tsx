import { act, fireEvent } from '@testing-library/react-native';
import { renderRouter, screen } from 'expo-router/testing-library';
import { Text } from 'react-native';
import { useConnectivityStore } from '@/backend/connectivity/connectivityStore';
import {
  type JoinRequest,
  READ_FAILED,
  readMyJoinRequests,
  submitJoinRequest,
} from '@/backend/join/joinRequests';
import { lookUpSchoolByCode } from '@/backend/join/schoolLookup';
import { useWorkspaceStore } from '@/records/workspaces/workspaceStore';
import { useWorkspaceSelectionStore } from '@/shell/workspaces/workspaceSelectionStore';
import { JoinSchool } from './JoinSchool';
import { readRecordsTime, useLocalSchools } from './joinSchool/useLocalSchools';

jest.mock('@/backend/join/joinRequests', () => ({
  readMyJoinRequests: jest.fn(),
  submitJoinRequest: jest.fn(),
  SEND_FAILED: 'Could not send the request. Try again in a moment.',
  READ_FAILED: 'Could not refresh your school requests.',
}));
jest.mock('@/backend/join/schoolLookup', () => ({ lookUpSchoolByCode: jest.fn() }));
jest.mock('@/backend/join/schoolNames', () => ({
  rememberSchoolName: jest.fn(async () => {}),
  readSchoolNames: async () => ({ roque: 'San Roque High School' }),
}));
jest.mock('./joinSchool/useLocalSchools', () => ({
  useLocalSchools: jest.fn(),
  readRecordsTime: jest.fn(async () => null),
}));
jest.mock('@/platform/secureStore', () => ({
  secureStore: { get: async () => null, set: async () => {}, delete: async () => {} },
}));

const CODE = 'srihs-305118-7kq2xd ';
const FOUND = {
  status: 'found' as const,
  schoolId: 'roque',
  schoolName: 'San Roque High School',
};
const request = (id: string, schoolId: string, status: JoinRequest['status']): JoinRequest => ({
  id,
  schoolId,
  status,
  message: null,
  requestedAt: '',
  resolvedAt: status === 'approved' ? '2026-09-15T07:00:00+00:00' : null,
});
const answerList = (...requests: ReturnType<typeof request>[]) =>
  jest.mocked(readMyJoinRequests).mockResolvedValue({ requests, error: null });
const joined = (...ids: string[]) =>
  jest
    .mocked(useLocalSchools)
    .mockReturnValue({ activeSchools: new Set(ids), names: {}, loading: false });

const sync = jest.fn();
beforeEach(() => {
  for (const call of [submitJoinRequest, lookUpSchoolByCode, sync]) jest.mocked(call).mockReset();
  useConnectivityStore.setState({ cacheReady: true, sync });
  answerList();
  joined();
});

async function open() {
  renderRouter(
    { 'join-school': JoinSchool, classes: () => <Text>My classes</Text> },
    { initialUrl: '/join-school' },
  );
  await act(async () => {});
  settle();
}

const settle = () => act(() => jest.advanceTimersByTime(600));
const press = async (name: string) => {
  await act(async () => void fireEvent.press(screen.getByRole('button', { name })));
  await act(async () => {});
  settle();
};
const code = () => screen.getByLabelText('School Code, required');

/** The list of requests is under way until the returned function is called. */
function holdList() {
  let answer = (_list: Awaited<ReturnType<typeof readMyJoinRequests>>) => {};
  jest.mocked(readMyJoinRequests).mockReturnValue(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  return (...requests: ReturnType<typeof request>[]) =>
    act(async () => answer({ requests, error: null }));
}

test('the form comes together with the schools above it, which would push it away', async () => {
  const answer = holdList();
  await open();
  expect(screen.queryByLabelText('School Code, required')).toBeNull();
  expect(screen.getByRole('button', { name: 'Check School Code' })).toBeDisabled();
  await answer(request('new', 'roque', 'pending'));
  expect(screen.getByText('Waiting for approval')).toBeTruthy();
  expect(code()).toBeTruthy();
});

test('a code is checked on the phone, then by the server, and each failure says so', async () => {
  await open();
  fireEvent.changeText(code(), 'SRIHS');
  await press('Check School Code');
  expect(screen.getByText('Enter the complete code from your school administrator.')).toBeTruthy();
  expect(lookUpSchoolByCode).not.toHaveBeenCalled();

  fireEvent.changeText(code(), CODE);
  jest.mocked(lookUpSchoolByCode).mockResolvedValueOnce({ status: 'not-found' });
  await press('Check School Code');
  expect(lookUpSchoolByCode).toHaveBeenCalledWith('SRIHS-305118-7KQ2XD');
  expect(
    screen.getByText('No school matches that code. Check every letter and number.'),
  ).toBeTruthy();

  jest.mocked(lookUpSchoolByCode).mockRejectedValueOnce(new Error('Broken.'));
  await press('Check School Code');
  expect(screen.getByText('Could not check that code. Try again in a moment.')).toBeTruthy();
  expect(code().props.value).toBe(CODE);

  jest.mocked(lookUpSchoolByCode).mockResolvedValueOnce(FOUND);
  await press('Check School Code');
  expect(screen.getByText('Is this the school you meant to join?')).toBeTruthy();
  fireEvent.changeText(code(), `${CODE}X`);
  expect(screen.queryByText('Is this the school you meant to join?')).toBeNull();
});

test('a request keeps its message until it is sent, and is then followed', async () => {
  await open();
  fireEvent.changeText(code(), CODE);
  jest.mocked(lookUpSchoolByCode).mockResolvedValueOnce(FOUND);
  await press('Check School Code');
  const message = () => screen.getByLabelText('Message to Administrator, optional');
  fireEvent.changeText(message(), 'Ms. Cruz invited me');
  const refusal = 'Could not check your school access. Try again.';
  jest
    .mocked(submitJoinRequest)
    .mockResolvedValueOnce({ status: 'error', message: refusal })
    .mockResolvedValueOnce({ status: 'signed-out' })
    .mockResolvedValueOnce({ status: 'submitted', requestId: 'new' });
  await press('Send Join Request');
  expect(screen.getByText(refusal)).toBeTruthy();
  await press('Send Join Request');
  expect(screen.getByText('Sign in again before sending this request.')).toBeTruthy();
  expect(message().props.value).toBe('Ms. Cruz invited me');

  const answer = holdList();
  await press('Send Join Request');
  expect(screen.getByText('Waiting for approval')).toBeTruthy();
  // An older request to the same school has no card of its own.
  await answer(request('new', 'roque', 'pending'), request('old', 'roque', 'rejected'));
  expect(submitJoinRequest).toHaveBeenLastCalledWith('roque', 'Ms. Cruz invited me');
  expect(screen.getByText('Request sent to San Roque High School')).toBeTruthy();
  expect(screen.getByLabelText('Step 3 of 3: Get approved')).toBeTruthy();
  expect(screen.getByText('Waiting for approval')).toBeTruthy();
  expect(screen.queryByText('Request not approved')).toBeNull();
  expect(code().props.value).toBe('');

  answerList(request('new', 'roque', 'rejected'));
  sync.mockResolvedValue({ status: 'synced' });
  await press('Check Request Status');
  expect(screen.getByText('Request not approved')).toBeTruthy();
  expect(screen.queryByText('Request sent to San Roque High School')).toBeNull();
});

test.each([
  ['an error', async () => ({ requests: [], error: READ_FAILED })],
  ['a broken connection', () => Promise.reject(new TypeError('Network request failed'))],
])('a known request stays on the page through %s, until the next try', async (_case, fail) => {
  answerList(request('new', 'roque', 'pending'));
  await open();
  fireEvent.changeText(code(), CODE);
  sync.mockResolvedValue({ status: 'synced' });
  jest.mocked(readMyJoinRequests).mockImplementationOnce(fail);
  await press('Check Request Status');
  expect(screen.getByText(READ_FAILED)).toBeTruthy();
  expect(screen.getByText('Waiting for approval')).toBeTruthy();
  expect(code().props.value).toBe(CODE);

  answerList(request('new', 'roque', 'rejected'));
  await press('Check Request Status');
  expect(screen.queryByText(READ_FAILED)).toBeNull();
  expect(screen.getByText('Request not approved')).toBeTruthy();
});

test('an approved school is listed until newer records lack it, since it has let the teacher go', async () => {
  answerList(request('new', 'roque', 'approved'), request('old', 'roque', 'rejected'));
  jest.mocked(readRecordsTime).mockResolvedValueOnce(Date.parse('2026-09-15T06:59:00Z'));
  await open();
  expect(screen.getByText('Request approved')).toBeTruthy();
  jest.mocked(readRecordsTime).mockResolvedValueOnce(Date.parse('2026-09-15T07:01:00Z'));
  sync.mockResolvedValueOnce({ status: 'synced' });
  await press('Check Request Status');
  expect(screen.queryByText('Your Schools')).toBeNull();
});

test('requests that could not be read at first are read again, and the typed code stays', async () => {
  jest.mocked(readMyJoinRequests).mockResolvedValueOnce({ requests: [], error: READ_FAILED });
  await open();
  fireEvent.changeText(code(), CODE);
  answerList(request('new', 'roque', 'pending'));
  await press('Try Again');
  expect(screen.getByText('Waiting for approval')).toBeTruthy();
  expect(screen.queryByText(READ_FAILED)).toBeNull();
  expect(code().props.value).toBe(CODE);
});

test('a request is looked after by a sync, and an open school answers a pending choice', async () => {
  answerList(request('new', 'roque', 'pending'));
  await open();
  for (const [outcome, obstacle] of [
    [{ status: 'offline' }, /^No connection\. Your request is still safe/],
    [{ status: 'wifi-only' }, /^Wi-Fi Only is on\./],
    [{ status: 'failed', message: 'ELOM could not finish.' }, 'ELOM could not finish.'],
  ] as const) {
    sync.mockResolvedValueOnce(outcome);
    await press('Check Request Status');
    expect(screen.getByText(obstacle)).toBeTruthy();
  }

  sync.mockImplementationOnce(async () => {
    joined('roque');
    return { status: 'synced' };
  });
  await press('Check Request Status');
  expect(screen.queryByText('ELOM could not finish.')).toBeNull();
  expect(screen.getByText('School workspace ready')).toBeTruthy();

  useWorkspaceSelectionStore.setState({ pendingFor: 'andrea' });
  await press('Open School Workspace');
  expect(useWorkspaceStore.getState().activeId).toBe('roque');
  expect(useWorkspaceSelectionStore.getState().pendingFor).toBeNull();
  expect(screen.getByText('My classes')).toBeVisible();
});
