import { Stack } from 'expo-router';
import { useScreenOptions } from '@/shell/navigation/screenOptions';

/** The stack of the signed-out screens. The doors replace each other, some of them as a step back. */
export function AuthLayout() {
  return (
    <Stack screenOptions={{ ...useScreenOptions(), animation: 'slide_from_right' }}>
      <Stack.Screen name="index" options={{ animationTypeForReplace: 'pop' }} />
      <Stack.Screen name="sign-in" options={{ animationTypeForReplace: 'pop' }} />
      <Stack.Screen name="sign-up" options={{ animationTypeForReplace: 'push' }} />
    </Stack>
  );
}
