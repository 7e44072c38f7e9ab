import { usePathname } from 'expo-router';
import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useConnectivityStore } from '@/backend/connectivity/connectivityStore';
import { useSession, useSetOnboarding } from '@/backend/session/sessionStore';
import { useClassReminders } from '@/features/home/useClassReminders';
import { useNoticeAlerts } from '@/features/messages/alerts/useNoticeAlerts';
import { InertView } from '@/platform/views/inertView';
import { color } from '@/presentation/tokens/colours';
import { usePresentation } from '@/presentation/usePresentation';
import { useLocalReadStore } from '@/records/queries/localReadStore';
import { useIsWorkspaceLost } from '@/records/workspaces/useWorkspaces';
import { ChromeEnabledContext } from '../dock/chromeEnabled';
import { NavigationFrame } from '../dock/NavigationFrame';
import { WorkspaceBootstrap } from '../firstDownload/WorkspaceBootstrap';
import { outOfReach } from '../navigation/outOfReach';
import { openWhenSignedOut } from '../navigation/signedOutAddressStore';
import { SplashScreen } from '../start/SplashScreen';
import { WorkspaceSelection } from '../workspaces/WorkspaceSelection';
import { useWorkspaceSelectionStore } from '../workspaces/workspaceSelectionStore';
import { GateOpenContext } from './gateOpen';
import { type Gate, type GateInputs, gateFor } from './gates';
import { LocalReadError } from './LocalReadError';
import { PreparationError } from './PreparationError';
import { useAccountPreparation } from './useAccountPreparation';
import { useAccountWork } from './useAccountWork';

/** Opens the teacher's records, and covers the stack of screens, `children`, until it may be used. */
export function SignedInArea({ children }: { children: ReactNode }) {
  const session = useSession();
  const userId = session?.user.id ?? null;
  const metadata = session?.user.user_metadata;
  const isOnboarded = metadata?.elom_onboarded === true;
  const { preparedFor, hasFailed, retry } = useAccountPreparation(userId, isOnboarded);
  const isReady = isOnboarded && preparedFor === userId;
  useAccountWork(session, isReady);
  useNoticeAlerts(isReady);
  useClassReminders(userId, isReady);
  useOnboarding(userId !== null && !isOnboarded, metadata?.elom_onboarding_started === true);

  return (
    <Gated {...{ userId, isOnboarded, hasFailed, preparedFor }} onRetry={retry}>
      <NavigationFrame>{children}</NavigationFrame>
    </Gated>
  );
}

type GatedProps = Pick<GateInputs, 'userId' | 'isOnboarded' | 'hasFailed' | 'preparedFor'> & {
  onRetry: () => void;
  children: ReactNode;
};

/** A component of its own, since each new address asks for the gate again. */
function Gated({ onRetry, children, ...account }: GatedProps) {
  const { paint } = usePresentation();
  const gate = gateFor({
    ...account,
    cacheReady: useConnectivityStore((state) => state.cacheReady),
    choicePendingFor: useWorkspaceSelectionStore((state) => state.pendingFor),
    isWorkspaceLost: useIsWorkspaceLost(),
    path: usePathname(),
  });
  const isOpen = gate === 'screens';
  // Under the notice of it, what could not be read looks as if there were nothing.
  const hasReadFailed = useLocalReadStore(({ failures }) => failures.size > 0);
  return (
    <View style={paint(styles.page)}>
      <ChromeEnabledContext value={isOpen}>
        <GateOpenContext value={isOpen || gate === 'first-download'}>
          <InertView inert={!isOpen || hasReadFailed} style={[styles.full, !isOpen && outOfReach]}>
            {children}
          </InertView>
        </GateOpenContext>
      </ChromeEnabledContext>
      {isOpen ? (
        <LocalReadError />
      ) : (
        <View style={paint(styles.cover)}>
          <Obstacle gate={gate} onRetry={onRetry} />
        </View>
      )}
    </View>
  );
}

type ObstacleProps = { gate: Exclude<Gate, 'screens'>; onRetry: () => void };

function Obstacle({ gate, onRetry }: ObstacleProps) {
  switch (gate) {
    case 'preparation-error':
      return <PreparationError onRetry={onRetry} />;
    case 'first-download':
      return <WorkspaceBootstrap />;
    case 'workspace-choice':
      return <WorkspaceSelection />;
    default:
      return <SplashScreen />;
  }
}

/** Takes a teacher whose account is not set up yet back to where they were in it. */
function useOnboarding(isNeeded: boolean, hasStarted: boolean) {
  const setOnboarding = useSetOnboarding();
  useEffect(() => {
    if (!isNeeded) return;
    openWhenSignedOut(hasStarted ? '/creating' : '/sign-up?resume=1');
    setOnboarding(true);
  }, [isNeeded, hasStarted, setOnboarding]);
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surfacePage },
  full: { flex: 1 },
  cover: { ...StyleSheet.absoluteFill, backgroundColor: color.surfacePage },
});
