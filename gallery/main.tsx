import '@expo/metro-runtime';
import { registerRootComponent } from 'expo';
import { ExpoRoot } from 'expo-router';
import { startApp } from '@/platform/startApp';

const pages = require.context('./pages', true, /\.tsx$/);

/** The pages as the router would find them in a folder "gallery". */
const context = Object.assign((file: string) => pages(file.replace('./gallery/', './')), {
  ...pages,
  keys: () => pages.keys().map((file) => file.replace('./', './gallery/')),
});

startApp(() => registerRootComponent(() => <ExpoRoot context={context} />));
