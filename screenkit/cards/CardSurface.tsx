import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { cardShadow } from '@/presentation/cardParts';
import { color } from '@/presentation/tokens/colours';
import { radius as radii } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

type CardSurfaceProps = {
  children: ReactNode;
  radius?: number;
  /** The style of the whole card: margins, width. */
  style?: StyleProp<ViewStyle>;
};

/** A card without padding: rows and pictures in it end at its round corners. */
export function CardSurface({ children, radius = radii.xl, style }: CardSurfaceProps) {
  const { paint } = usePresentation();
  return (
    <View style={[paint([styles.surface, cardShadow, style]), { borderRadius: radius }]}>
      <View style={[styles.clip, { borderRadius: radius }]}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  surface: { backgroundColor: color.surfaceCard },
  // Clipping the outer box would cut off its shadow.
  clip: { overflow: 'hidden' },
});
