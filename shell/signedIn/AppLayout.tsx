import { type ReactNode, use } from 'react';
import { ClassHandoffProvider } from '@/features/classes/handoff/ClassHandoffProvider';
import { PageStack } from '@/platform/views/pageStack';
import { WorkspaceKeeper } from '@/records/workspaces/WorkspaceKeeper';
import { useScreenOptions } from '../navigation/screenOptions';
import { GateOpenContext } from './gateOpen';
import { SignedInArea } from './SignedInArea';

/** The signed-in area: the tabs, and every other screen above them. */
export function AppLayout() {
  const screenOptions = useScreenOptions();
  return (
    <PageStack
      screenOptions={{ ...screenOptions, animation: 'none' }}
      layout={({ children }) => (
        <SignedInArea>
          <ClassHandoffProvider>{children}</ClassHandoffProvider>
        </SignedInArea>
      )}
      screenLayout={({ route, children }) => (
        <WorkspaceKeeper>
          {/* The tabs are a navigator, which has to know its place as well. */}
          {route.name === '(tabs)' ? children : <AfterGate>{children}</AfterGate>}
        </WorkspaceKeeper>
      )}
    >
      <PageStack.Screen name="(tabs)" />
      <PageStack.Screen name="classes/[classId]/index" options={{ animation: 'fade' }} />
    </PageStack>
  );
}

const AfterGate = ({ children }: { children: ReactNode }) => use(GateOpenContext) && children;
