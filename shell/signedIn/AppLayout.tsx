import { Stack } from 'expo-router';
import { useScreenOptions } from '../navigation/screenOptions';
import { SignedInArea } from './SignedInArea';

/** The signed-in area: the tabs, and every other screen above them. */
export function AppLayout() {
  const screenOptions = useScreenOptions();
  return (
    <Stack
      screenOptions={{ ...screenOptions, animation: 'none' }}
      layout={({ children }) => <SignedInArea>{children}</SignedInArea>}
    >
      <Stack.Screen name="(tabs)" />
      <Stack.Screen name="classes/[classId]/index" options={{ animation: 'fade' }} />
    </Stack>
  );
}
