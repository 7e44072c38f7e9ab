import { googleAccounts } from './googleAccounts';

jest.mock('./buildSettings', () => ({ buildSettings: { googleWebClientId: 'web-client' } }));
jest.mock('@react-native-google-signin/google-signin', () => ({
  statusCodes: {
    SIGN_IN_CANCELLED: '12501',
    IN_PROGRESS: 'ASYNC_OP_IN_PROGRESS',
    PLAY_SERVICES_NOT_AVAILABLE: 'PLAY_SERVICES_NOT_AVAILABLE',
  },
  GoogleSignin: { configure: jest.fn(), hasPlayServices: jest.fn(), signIn: jest.fn() },
}));

type Mocks = Record<'configure' | 'hasPlayServices' | 'signIn', jest.Mock>;

const { configure, hasPlayServices, signIn }: Mocks = jest.requireMock(
  '@react-native-google-signin/google-signin',
).GoogleSignin;

test('gives the token of the chosen account, once the service is set up', async () => {
  signIn.mockResolvedValue({ type: 'success', data: { idToken: 'token' } });
  expect(await googleAccounts.choose()).toEqual({ status: 'chosen', idToken: 'token' });
  expect(await googleAccounts.choose()).toEqual({ status: 'chosen', idToken: 'token' });
  expect(configure.mock.calls).toEqual([[{ webClientId: 'web-client' }]]);

  signIn.mockResolvedValue({ type: 'cancelled' });
  expect(await googleAccounts.choose()).toEqual({ status: 'cancelled' });
});

test.each([
  ['12501', 'cancelled'],
  ['ASYNC_OP_IN_PROGRESS', 'in-progress'],
  [10, 'unknown-build'],
  ['DEVELOPER_ERROR', 'unknown-build'],
])('knows the failure %s', async (code, status) => {
  signIn.mockRejectedValue({ code });
  expect(await googleAccounts.choose()).toEqual({ status });
});

test('asks for Play services first, and passes on what it does not know', async () => {
  signIn.mockRejectedValue({ code: '7' });
  await expect(googleAccounts.choose()).rejects.toEqual({ code: '7' });
  hasPlayServices.mockRejectedValue({ code: 'PLAY_SERVICES_NOT_AVAILABLE' });
  expect(await googleAccounts.choose()).toEqual({ status: 'no-play-services' });
});
