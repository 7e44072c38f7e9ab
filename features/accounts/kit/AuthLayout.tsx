import { PageStack } from '@/platform/views/pageStack';
import { useScreenOptions } from '@/shell/navigation/screenOptions';

/** The stack of the signed-out screens. The doors replace each other, some of them as a step back. */
export function AuthLayout() {
  return (
    <PageStack screenOptions={{ ...useScreenOptions(), animation: 'slide_from_right' }}>
      <PageStack.Screen name="index" options={{ animationTypeForReplace: 'pop' }} />
      <PageStack.Screen name="sign-in" options={{ animationTypeForReplace: 'pop' }} />
      <PageStack.Screen name="sign-up" options={{ animationTypeForReplace: 'push' }} />
    </PageStack>
  );
}
