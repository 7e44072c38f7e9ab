import { Redirect } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { useSession, useSetOnboarding } from '@/backend/session/sessionStore';
import { photoLibrary } from '@/platform/photoLibrary';
import { Button } from '@/presentation/Button';
import { Icon, type IconName } from '@/presentation/Icon';
import { TextLink } from '@/presentation/TextLink';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { requestReminderPermission } from '@/records/preferences/reminderPermission';
import {
  REMINDER_LEAD_MINUTES,
  useReminderPrefsStore,
} from '@/records/preferences/reminderPrefsStore';
import { useSaving } from '@/screenkit/forms/useSaving';
import { useAndroidBack } from '@/screenkit/page/useAndroidBack';
import { AuthFootnote } from './kit/AuthFootnote';
import { AuthScaffold } from './kit/AuthScaffold';
import { TRY_AGAIN } from './service/friendlyAuthError';

/** The last step of a new account. Nobody else has a way on from here. */
export function Permissions() {
  return useSession() ? <PermissionRequest /> : <Redirect href="/(auth)" />;
}

/** Asks for what the phone has to allow. Either answer opens the app with the new account. */
function PermissionRequest() {
  const { text } = usePresentation();
  const setOnboarding = useSetOnboarding();
  const { busy, save } = useSaving();
  useAndroidBack(() => true);

  const allow = () =>
    save(async () => {
      // What the phone can't ask counts as refused, and keeps nobody here.
      const mayRemind = await requestReminderPermission().catch(() => false);
      useReminderPrefsStore.getState().setEnabled(mayRemind);
      await photoLibrary.requestPermission().catch(() => undefined);
      setOnboarding(false);
      return 'left';
    }, TRY_AGAIN);

  return (
    <AuthScaffold
      title="Let ELOM keep your classes"
      accent="on time."
      subtitle="ELOM asks only for what it uses. Both are optional, and you can change them at any time in Settings."
      header={<View />}
      footer={
        <>
          <Button label="Allow" variant="ink" loading={busy} onPress={() => void allow()} />
          <AuthFootnote>
            <TextLink
              label="Skip"
              tone="quiet"
              disabled={busy}
              onPress={() => setOnboarding(false)}
            />
          </AuthFootnote>
        </>
      }
    >
      <View style={styles.items}>
        <PermissionItem
          icon="class-reminder"
          title="Class Reminders"
          body={`${text('A notification')} ${REMINDER_LEAD_MINUTES}${text(' minutes before each class you teach, so attendance is taken on time. Skipped on days your school marks as no class.')}`}
        />
        <PermissionItem
          icon="photos"
          title="Photos"
          body={text(
            'Choose a profile photo from your gallery. ELOM only sees the photo you pick, never the rest.',
          )}
        />
      </View>
    </AuthScaffold>
  );
}

type PermissionItemProps = {
  icon: IconName;
  title: string;
  /** Already translated. */
  body: string;
};

function PermissionItem({ icon, title, body }: PermissionItemProps) {
  const { paint, text } = usePresentation();
  return (
    <View style={styles.item}>
      <View style={paint(styles.mark)}>
        <Icon name={icon} size="lg" color={color.onPrimaryButton} preserveColors />
      </View>
      <View style={styles.texts}>
        <Text style={paint(homeType.rowTitle)}>{text(title)}</Text>
        <Text style={paint(homeType.body)}>{body}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  items: { gap: space[6] },
  item: { flexDirection: 'row', gap: space[4] },
  mark: {
    alignItems: 'center',
    justifyContent: 'center',
    width: space[12],
    height: space[12],
    borderRadius: radius.pill,
    backgroundColor: color.primary,
  },
  texts: { flex: 1, gap: space[1] },
});
