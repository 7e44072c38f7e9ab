import { router, useRouter } from 'expo-router';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { refreshTokensInForeground } from '@/backend/client';
import { initSessionListener } from '@/backend/session/sessionListener';
import { useIsAuthenticated, useIsBootstrapping } from '@/backend/session/sessionStore';
import { useDevicePreferences } from '@/localisation/devicePreferencesStore';
import { useFonts } from '@/platform/fonts';
import { KeyboardProvider } from '@/platform/keyboard';
import { notifications } from '@/platform/notifications';
import { splash } from '@/platform/splash';
import { SystemBars } from '@/platform/systemBars';
import { openTestDoor } from '@/platform/testDoor';
import { PageStack } from '@/platform/views/pageStack';
import { AppAppearanceProvider, ThemeScope, useAppAppearance } from '@/presentation/appearance';
import { useThemeVariables } from '@/presentation/classColors';
import { fontFiles } from '@/presentation/fontFiles';
import { useScreenOptions } from '../navigation/screenOptions';
import { useSignedOutAddressStore } from '../navigation/signedOutAddressStore';
import { prepareStoredAccount } from '../signedIn/prepareAhead';
import { ToastHost } from '../toasts/ToastHost';
import { fillAccountServices } from './fillAccountServices';
import { SplashScreen } from './SplashScreen';
import { useRefusedLogin } from './useRefusedLogin';

// Tests open screens as a tapped reminder does.
openTestDoor('router', router);

/** The outermost part of the app: what surrounds every screen, and the start until there is one. */
export function RootLayout() {
  const hydrate = useDevicePreferences((preferences) => preferences.hydrate);
  useEffect(() => void hydrate(), [hydrate]);
  return (
    <AppAppearanceProvider>
      <RootNavigation />
    </AppAppearanceProvider>
  );
}

function RootNavigation() {
  const [hasFonts, fontError] = useFonts(fontFiles);
  const hasPreferences = useDevicePreferences((preferences) => preferences.hydrated);
  const isBootstrapping = useIsBootstrapping();
  const themeVariables = useThemeVariables();

  useEffect(() => {
    fillAccountServices();
    notifications.presentInForeground();
    const stopPreparing = prepareStoredAccount();
    const stopListening = initSessionListener();
    const stopRefreshing = refreshTokensInForeground();
    return () => {
      stopPreparing();
      stopListening();
      stopRefreshing();
    };
  }, []);
  // The phone's own picture gives way to the same one, drawn by the app.
  useEffect(() => splash.hide(), []);

  // Without its fonts the app starts in the phone's.
  const isReady = (hasFonts || fontError !== null) && hasPreferences && !isBootstrapping;
  if (!isReady) {
    return (
      <SafeAreaProvider>
        <SystemBars style="dark" />
        <SplashScreen />
      </SafeAreaProvider>
    );
  }
  return (
    <GestureHandlerRootView style={styles.full}>
      <View style={[styles.full, themeVariables]}>
        <KeyboardProvider>
          <SafeAreaProvider>
            <PreferenceSystemBars />
            <RootStack />
            <ThemeScope scheme="light">
              <ToastHost />
            </ThemeScope>
          </SafeAreaProvider>
        </KeyboardProvider>
      </View>
    </GestureHandlerRootView>
  );
}

function PreferenceSystemBars() {
  const { scheme } = useAppAppearance();
  return <SystemBars style={scheme === 'dark' ? 'light' : 'dark'} />;
}

function RootStack() {
  const isSignedIn = useIsAuthenticated();
  useSignedOutAddress(isSignedIn);
  useRefusedLogin();
  return (
    <PageStack screenOptions={useScreenOptions()}>
      <PageStack.Protected guard={isSignedIn}>
        <PageStack.Screen name="(app)" />
      </PageStack.Protected>
      <PageStack.Protected guard={!isSignedIn}>
        <PageStack.Screen name="(auth)" />
      </PageStack.Protected>
      <PageStack.Screen name="auth-callback" />
      <PageStack.Screen name="reset-password" />
      <PageStack.Screen name="sync-account" />
    </PageStack>
  );
}

/** Opens the address that was left for the signed-out area, now that the stack has it. */
function useSignedOutAddress(isSignedIn: boolean) {
  const router = useRouter();
  const address = useSignedOutAddressStore((state) => state.address);
  useEffect(() => {
    if (isSignedIn || !address) return;
    useSignedOutAddressStore.setState({ address: null });
    router.replace(address);
  }, [isSignedIn, address, router]);
}

const styles = StyleSheet.create({ full: { flex: 1 } });
