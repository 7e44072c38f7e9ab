import { backendClient, refreshTokensInForeground, sessionStorageKey } from './client';

const mockPhone = { isActive: false, tell: (_active: boolean) => {} };
jest.mock('@/platform/appLifecycle', () => ({
  appLifecycle: {
    isActive: () => mockPhone.isActive,
    subscribe: (listener: (active: boolean) => void) => {
      mockPhone.tell = listener;
      return () => {
        mockPhone.tell = () => {};
      };
    },
  },
}));
jest.mock('@/platform/secureStore', () => ({
  secureStore: { get: async () => null, set: async () => {}, delete: async () => {} },
}));
jest.mock('@/platform/signInCrypto', () => ({ installSignInCrypto: () => {} }));
jest.mock('@/platform/buildSettings', () => ({
  buildSettings: { backendUrl: 'https://abcdef.example.com', backendKey: 'key' },
}));

test('tokens are renewed only while the app is in front', async () => {
  const { auth } = backendClient();
  await auth.initialize();
  const start = jest.spyOn(auth, 'startAutoRefresh').mockResolvedValue();
  const stop = jest.spyOn(auth, 'stopAutoRefresh');
  const stopFollowing = refreshTokensInForeground();
  expect(start).not.toHaveBeenCalled();
  mockPhone.tell(true);
  expect(start).toHaveBeenCalledTimes(1);
  mockPhone.tell(false);
  expect(stop).toHaveBeenCalledTimes(1);
  stopFollowing();
  mockPhone.tell(true);
  mockPhone.isActive = true;
  refreshTokensInForeground();
  expect(start).toHaveBeenCalledTimes(2);
});

test('the session lies under the name of its project', () => {
  expect(sessionStorageKey()).toBe('sb-abcdef-auth-token');
});
