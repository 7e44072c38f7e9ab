import type { ReactNode } from 'react';
import { StyleSheet, type TextStyle, View } from 'react-native';
import Animated, {
  type AnimatedStyle,
  type SharedValue,
  useAnimatedStyle,
} from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { hairline } from '@/presentation/cardParts';
import type { IconName } from '@/presentation/Icon';
import { color } from '@/presentation/tokens/colours';
import { layout, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { BackButton } from '@/screenkit/headers/BackButton';
import { HeaderButton } from '@/screenkit/headers/HeaderButton';
import { HeaderFill, HeaderFillContext } from '@/screenkit/headers/HeaderFill';
import { SettledView } from '@/screenkit/page/SettledPage';
import { AUTH_INSET } from './authInset';

/** The button at the far end of the header. */
export type AuthTrailingAction = {
  kind: keyof typeof TRAILING_ICONS;
  /** What the screen reader says, in English. */
  label: string;
  onPress: () => void;
};

const TRAILING_ICONS = {
  close: 'close',
  help: 'help',
  'sign-out': 'logout',
} as const satisfies Record<string, IconName>;

/** The round button in the header of a signed-out screen. */
export const AuthHeaderButton = HeaderButton;

type AuthHeaderProps = {
  /** 0 while the header is clear, 1 once content has scrolled under it. */
  fill: SharedValue<number>;
  children: ReactNode;
};

/** The top of a signed-out screen, up to the phone's edge. */
export function AuthHeader({ fill, children }: AuthHeaderProps) {
  const { paint } = usePresentation();
  const { top } = useSafeAreaInsets();
  const rule = useAnimatedStyle(() => ({ opacity: fill.get() }));
  return (
    <HeaderFillContext value={fill}>
      <SettledView style={[styles.header, { paddingTop: top + space[1] }]}>
        <HeaderFill fill={fill} />
        {children}
        <Animated.View style={[paint(styles.rule), rule]} />
      </SettledView>
    </HeaderFillContext>
  );
}

type AuthHeaderRowProps = {
  /** Already translated. */
  title: string;
  titleOpacity: AnimatedStyle<TextStyle>;
  onBack?: () => void;
  /** An English text, translated when it is drawn. */
  backLabel: string;
  trailing?: AuthTrailingAction;
};

export function AuthHeaderRow({
  title,
  titleOpacity,
  onBack,
  backLabel,
  trailing,
}: AuthHeaderRowProps) {
  const { paint } = usePresentation();
  return (
    <View style={styles.row}>
      {onBack ? (
        <BackButton icon="arrow-back" label={backLabel} onPress={onBack} />
      ) : (
        <View style={styles.place} />
      )}
      {/* The large title has said it. */}
      <Animated.Text aria-hidden numberOfLines={1} style={[paint(styles.title), titleOpacity]}>
        {title}
      </Animated.Text>
      {trailing ? (
        <AuthHeaderButton
          icon={TRAILING_ICONS[trailing.kind]}
          label={trailing.label}
          tone={trailing.kind === 'sign-out' ? 'danger' : 'default'}
          onPress={trailing.onPress}
        />
      ) : (
        <View style={styles.place} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { gap: space[3], paddingHorizontal: AUTH_INSET, paddingBottom: space[3] },
  rule: { ...hairline, position: 'absolute', left: 0, right: 0, bottom: 0 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[2],
    minHeight: layout.touchTarget,
  },
  place: { width: layout.touchTarget, height: layout.touchTarget },
  title: {
    ...typeface('displayBold', 'base', 'display'),
    flex: 1,
    textAlign: 'center',
    color: color.textPrimary,
  },
});
