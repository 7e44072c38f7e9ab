// The sign-in client asks for a WebSocket when it is made; Node 20 has none.
globalThis.WebSocket ??= class WebSocket {};

jest.mock('react-native-keyboard-controller', () =>
  require('react-native-keyboard-controller/jest'),
);
jest.mock('expo-notifications', () => ({}));
