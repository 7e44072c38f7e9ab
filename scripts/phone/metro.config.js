const config = require('../../metro.config');

const resolveAsTheApp = config.resolver.resolveRequest;

// Without a second thread to animate on, the package runs its own JavaScript, as in unit tests.
config.resolver.resolveRequest = (context, name, platform) =>
  /[\\/]react-native-worklets[\\/]/.test(context.originModulePath)
    ? context.resolveRequest({ ...context, preferNativePlatform: false }, name, null)
    : resolveAsTheApp(context, name, platform);

module.exports = config;
