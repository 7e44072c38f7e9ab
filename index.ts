import { startApp } from './platform/startApp';

startApp(() => require('expo-router/entry'));
