// The sign-in client asks for a WebSocket when it is made; Node 20 has none.
globalThis.WebSocket ??= class WebSocket {};

// Tests talk to the local backend, which the phone's network calls can't do in Node.
globalThis.fetch = globalThis.originalfetch;

require('react-native-gesture-handler/jestSetup');
jest.mock('react-native-keyboard-controller', () =>
  require('react-native-keyboard-controller/jest'),
);
jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);
jest.mock('expo-notifications', () => ({}));

// What needs the phone, in Node: random ids, and SQLite with a fresh database in memory.
jest.mock('./platform/uuid', () => ({ randomUuid: require('node:crypto').randomUUID }));
jest.mock('./platform/database/driver', () => ({
  openStorage: require('./platform/database/nodeDriver').nodeDriver(),
}));
