import { useLocalSearchParams, useRouter } from 'expo-router';
import { useState } from 'react';
import { View } from 'react-native';
import { TIMEOUT } from '@/backend/withTimeout';
import { LoadingModal } from '@/presentation/loading/LoadingModal';
import { settingsStyles } from '@/presentation/settings/settingsStyles';
import { usePresentation } from '@/presentation/usePresentation';
import { HeaderButton } from '@/screenkit/headers/HeaderButton';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Screen } from '@/screenkit/page/Screen';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { type HubSheet, SettingsHub } from './hub/SettingsHub';
import { SettingsDetail } from './pages/SettingsDetail';
import { LanguageSheet } from './sheets/LanguageSheet';
import { ReminderSheet } from './sheets/ReminderSheet';
import { ThemeSheet } from './sheets/ThemeSheet';
import { SignOutSheet } from './signOut/SignOutSheet';
import { useSignOut } from './signOut/useSignOut';

/** The list of all settings, or the page of the section that the address names. */
export function Settings() {
  const { section } = useLocalSearchParams<{ section?: string }>();
  return section ? <SettingsDetail section={section} /> : <Hub />;
}

function Hub() {
  const { text } = usePresentation();
  const router = useRouter();
  const back = useBackOr('/');
  const [sheet, setSheet] = useState<HubSheet | null>(null);
  const { signingOut, stopWaiting, signOut } = useSignOut();
  const close = () => setSheet(null);

  return (
    <Screen
      navClearance={false}
      header={
        <ScreenHeader
          title={text('Settings')}
          onBack={back}
          trailing={
            <HeaderButton
              icon="help"
              label="Help And Support"
              onPress={() => router.push('/feedback')}
            />
          }
        />
      }
    >
      <View style={settingsStyles.page}>
        <SettingsHub onOpenSheet={setSheet} />
      </View>
      <SignOutSheet
        visible={sheet === 'sign-out'}
        onConfirm={() => {
          close();
          signOut();
        }}
        onCancel={close}
      />
      <LoadingModal
        visible={signingOut}
        label="Signing out"
        timeoutMs={3 * TIMEOUT.request}
        onTimeout={stopWaiting}
      />
      <ReminderSheet visible={sheet === 'reminders'} onDismiss={close} />
      <ThemeSheet visible={sheet === 'theme'} onDismiss={close} />
      <LanguageSheet visible={sheet === 'language'} onDismiss={close} />
    </Screen>
  );
}
