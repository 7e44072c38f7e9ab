import { Stack } from 'expo-router';
import { useScreenOptions } from './screenOptions';

/** Shows the signed-out screens one above the other. */
export const PlainStack = () => <Stack screenOptions={useScreenOptions()} />;
