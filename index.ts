import { calmNetworkErrors } from './platform/calmNetworkErrors';
import { startApp } from './platform/startApp';

startApp(() => {
  require('expo-router/entry');
  // The bar that they stay out of has come with the line above.
  if (__DEV__) calmNetworkErrors();
});
