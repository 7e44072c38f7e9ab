import { subscribeToNetwork } from './network';

const mockNetwork = {
  report: (_state: object) => {},
  state: { isConnected: false, isInternetReachable: false, type: 'NONE' },
};

jest.mock('expo-network', () => ({
  getNetworkStateAsync: async () => mockNetwork.state,
  addNetworkStateListener: (listener: (state: object) => void) => {
    mockNetwork.report = listener;
    return { remove: () => undefined };
  },
}));

const settle = () => new Promise((resolve) => setImmediate(resolve));
const WIFI = { isConnected: true, isInternetReachable: true, type: 'WIFI' };

test('a phone that starts without a connection says so before anything changes', async () => {
  const types: string[] = [];
  const end = subscribeToNetwork(({ type }) => types.push(type));
  await settle();
  mockNetwork.report(WIFI);
  end();
  mockNetwork.report(WIFI);
  expect(types).toEqual(['none', 'wifi']);
});

test('a change that comes before the first reading is not taken back by it', async () => {
  const types: string[] = [];
  subscribeToNetwork(({ type }) => types.push(type));
  mockNetwork.report(WIFI);
  await settle();
  expect(types).toEqual(['wifi']);
});
