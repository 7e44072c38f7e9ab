import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { cardShadow } from '@/presentation/cardParts';
import { PressSurface } from '@/presentation/PressSurface';
import { color } from '@/presentation/tokens/colours';
import { layout, radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

export type CardProps = {
  children: ReactNode;
  /** Runs when the card is pressed, which is a button only with it. */
  onPress?: () => void;
  /** An English text, translated when it is drawn. */
  accessibilityLabel?: string;
  /** Already translated. */
  accessibilityHint?: string;
  /** The style of the content: padding, gap, background. */
  style?: StyleProp<ViewStyle>;
};

export function Card({
  children,
  onPress,
  accessibilityLabel,
  accessibilityHint,
  style,
}: CardProps) {
  const { paint, text } = usePresentation();
  if (!onPress) return <View style={paint([styles.card, cardShadow, style])}>{children}</View>;
  return (
    <PressSurface
      role="button"
      aria-label={text(accessibilityLabel)}
      accessibilityHint={accessibilityHint}
      onPress={onPress}
      radius={radius.lg}
      containerStyle={cardShadow}
      faceStyle={[styles.card, styles.pressable, style]}
    >
      {children}
    </PressSurface>
  );
}

const styles = StyleSheet.create({
  card: { padding: space[4], borderRadius: radius.lg, backgroundColor: color.surfaceCard },
  pressable: { minHeight: layout.touchTarget },
});
