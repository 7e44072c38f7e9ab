import { Stack } from 'expo-router';

/** Shows the signed-out screens one above the other. */
export const PlainStack = () => <Stack screenOptions={{ headerShown: false }} />;
