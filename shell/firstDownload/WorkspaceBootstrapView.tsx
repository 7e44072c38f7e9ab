import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { localizedCount } from '@/localisation/locale';
import { useWindowSize } from '@/platform/window';
import { Announced } from '@/presentation/Announced';
import { useAppAppearance } from '@/presentation/appearance';
import { Button } from '@/presentation/Button';
import { Figure } from '@/presentation/Figure';
import { Icon, type IconName } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { layout, space } from '@/presentation/tokens/sizes';
import { fontSize, tracking, typeface } from '@/presentation/tokens/type';
import { type Presentation, usePresentation } from '@/presentation/usePresentation';
import { ScreenArt, type ScreenArtName } from '@/screenkit/pictures/ScreenArt';
import { SvgWordmarkTeacherDark, SvgWordmarkTeacherLight } from '@/screenkit/pictures/Wordmark';
import { RefreshMark } from '@/screenkit/refresh/RefreshMark';
import type {
  WorkspaceBootstrapKind,
  WorkspaceBootstrapState,
} from './workspaceBootstrapPresentation';

const LOOKS: Record<WorkspaceBootstrapKind, { art: ScreenArtName; icon: IconName }> = {
  preparing: { art: 'sync', icon: 'device' },
  working: { art: 'sync', icon: 'download' },
  offline: { art: 'offline-records', icon: 'offline' },
  'wifi-only': { art: 'sync', icon: 'online' },
  'signed-out': { art: 'settings-security', icon: 'privacy' },
  failed: { art: 'sync', icon: 'sync-error' },
};

type WorkspaceBootstrapViewProps = {
  state: WorkspaceBootstrapState;
  /** The seconds until the next automatic try; none without one. */
  retrySeconds: number | null;
  onRetry: () => void;
  onPreferences: () => void;
  onSignIn: () => void;
};

export function WorkspaceBootstrapView({
  state,
  retrySeconds,
  onRetry,
  onPreferences,
  onSignIn,
}: WorkspaceBootstrapViewProps) {
  const presentation = usePresentation();
  const { paint, text } = presentation;
  const { height } = useWindowSize();
  const { top, bottom } = useSafeAreaInsets();
  const actions = { retry: onRetry, preferences: onPreferences, 'sign-in': onSignIn };
  const { action, actionLabel } = state;

  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      style={paint(styles.page)}
      contentContainerStyle={[
        styles.column,
        { paddingTop: top + space[6], paddingBottom: bottom + space[6] },
      ]}
    >
      <Logo />
      <View style={styles.middle}>
        <ScreenArt
          name={LOOKS[state.kind].art}
          size={Math.min(224, height * 0.24)}
          style={styles.art}
        />
        <View style={styles.texts}>
          <Announced>
            <Text role="heading" style={paint(styles.title)}>
              {text(state.title)}
            </Text>
          </Announced>
          <Text style={paint(styles.body)}>{text(state.body)}</Text>
        </View>
        <View style={styles.progress}>
          <Status state={state} />
          {state.received > 0 && <Note>{receivedText(state.received, presentation)}</Note>}
          {state.kind === 'failed' && retrySeconds !== null && (
            <Note>{retryText(retrySeconds, presentation)}</Note>
          )}
        </View>
        {action && actionLabel && (
          <Button variant="ink" label={actionLabel} onPress={actions[action]} />
        )}
      </View>
      <Note>{text('After setup, you can keep working offline.')}</Note>
    </ScrollView>
  );
}

function Note({ children }: { children: string }) {
  const { paint } = usePresentation();
  return <Text style={paint([homeType.meta, styles.centred])}>{children}</Text>;
}

function Logo() {
  const { scheme } = useAppAppearance();
  const width = Math.min(160, useWindowSize().width * 0.45);
  const Wordmark = scheme === 'dark' ? SvgWordmarkTeacherDark : SvgWordmarkTeacherLight;
  return (
    <Figure label="ELOM">
      <Wordmark aria-hidden width={width} height={width / 2.5} />
    </Figure>
  );
}

function Status({ state: { kind, status, busy } }: { state: WorkspaceBootstrapState }) {
  const { paint, text } = usePresentation();
  const morph = useSharedValue(1);
  const active = useSharedValue(true);
  return (
    <View aria-busy={busy} style={styles.status}>
      {busy ? (
        <RefreshMark morph={morph} active={active} />
      ) : (
        <Icon
          name={LOOKS[kind].icon}
          color={kind === 'failed' ? color.warningText : color.textSecondary}
        />
      )}
      <Announced style={styles.statusPlace}>
        <Text style={paint(styles.statusText)}>{text(status)}</Text>
      </Announced>
    </View>
  );
}

function receivedText(received: number, { format }: Presentation): string {
  const template = received === 1 ? '{0} record received' : '{0} records received';
  return format(template, [localizedCount(received)]);
}

function retryText(seconds: number, { text, format }: Presentation): string {
  if (seconds === 0) return text('Retrying shortly…');
  if (seconds < 60) {
    const template = seconds === 1 ? 'Trying again in {0} second' : 'Trying again in {0} seconds';
    return format(template, [seconds]);
  }
  const minutes = Math.ceil(seconds / 60);
  const template =
    minutes === 1 ? 'Trying again in about {0} minute' : 'Trying again in about {0} minutes';
  return format(template, [minutes]);
}

const styles = StyleSheet.create({
  page: { ...StyleSheet.absoluteFill, backgroundColor: color.surfacePage },
  column: {
    flexGrow: 1,
    alignItems: 'center',
    alignSelf: 'center',
    gap: space[6],
    width: '100%',
    maxWidth: layout.containerSm,
    paddingHorizontal: space[5],
  },
  middle: { flexGrow: 1, alignSelf: 'stretch', justifyContent: 'center', gap: space[6] },
  art: { alignSelf: 'center' },
  texts: { gap: space[2] },
  title: {
    ...typeface('displayBold', '2xl', 'display'),
    letterSpacing: fontSize['2xl'] * tracking.tight,
    textAlign: 'center',
    color: color.textPrimary,
  },
  body: {
    ...typeface('sansRegular', 'base', 'normal'),
    textAlign: 'center',
    color: color.textSecondary,
  },
  progress: { alignItems: 'center', gap: space[1] },
  status: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space[2],
    minHeight: space[10],
  },
  statusPlace: { flexShrink: 1 },
  statusText: { ...typeface('sansSemibold', 'base', 'snug'), color: color.textPrimary },
  centred: { textAlign: 'center' },
});
