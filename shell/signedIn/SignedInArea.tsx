import { usePathname } from 'expo-router';
import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useConnectivityStore } from '@/backend/connectivity/connectivityStore';
import { useSession, useSetOnboarding } from '@/backend/session/sessionStore';
import { color } from '@/presentation/tokens/colours';
import { usePresentation } from '@/presentation/usePresentation';
import { ChromeEnabledContext } from '../dock/chromeEnabled';
import { WorkspaceBootstrap } from '../firstDownload/WorkspaceBootstrap';
import { openWhenSignedOut } from '../navigation/signedOutAddressStore';
import { SplashScreen } from '../start/SplashScreen';
import { WorkspaceSelection } from '../workspaces/WorkspaceSelection';
import { useWorkspaceSelectionStore } from '../workspaces/workspaceSelectionStore';
import { type Gate, gateFor } from './gates';
import { LocalReadError } from './LocalReadError';
import { PreparationError } from './PreparationError';
import { useAccountPreparation } from './useAccountPreparation';
import { useAccountWork } from './useAccountWork';

/**
 * Opens the teacher's records and then shows the screens, `children`. What stands in their way comes
 * first; the stack knows meanwhile where the teacher is and where they go.
 */
export function SignedInArea({ children }: { children: ReactNode }) {
  const session = useSession();
  const userId = session?.user.id ?? null;
  const metadata = session?.user.user_metadata;
  const isOnboarded = metadata?.elom_onboarded === true;
  const { preparedFor, hasFailed, retry } = useAccountPreparation(userId, isOnboarded);
  useAccountWork(session, isOnboarded && preparedFor === userId);
  useOnboarding(userId !== null && !isOnboarded, metadata?.elom_onboarding_started === true);

  const gate = gateFor({
    userId,
    isOnboarded,
    hasFailed,
    preparedFor,
    cacheReady: useConnectivityStore((state) => state.cacheReady),
    choicePendingFor: useWorkspaceSelectionStore((state) => state.pendingFor),
    path: usePathname(),
  });
  switch (gate) {
    case 'onboarding':
    case 'splash':
      return <SplashScreen />;
    case 'preparation-error':
      return <PreparationError onRetry={retry} />;
    case 'workspace-choice':
      return <WorkspaceSelection />;
    default:
      return <Screens gate={gate}>{children}</Screens>;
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

/** The screens stay where they are beneath the first download. */
function Screens({ gate, children }: { gate: Gate; children: ReactNode }) {
  const { paint } = usePresentation();
  const isCovered = gate === 'first-download';
  return (
    <View style={paint(styles.page)}>
      <ChromeEnabledContext value={!isCovered}>
        <View aria-hidden={isCovered} style={[styles.full, isCovered && styles.untouchable]}>
          {children}
        </View>
      </ChromeEnabledContext>
      {isCovered ? <WorkspaceBootstrap /> : <LocalReadError />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surfacePage },
  full: { flex: 1 },
  untouchable: { pointerEvents: 'none' },
});
