import { createContext, type ReactNode, type Ref, use, useState } from 'react';
import {
  type LayoutChangeEvent,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { PressTarget } from '@/platform/views/pressTarget';
import type { PressTargetProps } from '@/platform/views/pressTarget.types';
import { useAppAppearance } from './appearance';
import { type FeedbackTone, feedbackColor } from './colourSchemes';
import { duration } from './tokens/motion';
import { layout, radius as radii, space } from './tokens/sizes';
import { usePresentation } from './usePresentation';

/** How long a finger rests on a list's row before the press begins, so that scrolling is no press. */
export const ROW_PRESS_DELAY = duration.instant;

/** True inside a sheet's body, where every surface waits like a row. */
export const SheetInteraction = createContext(false);

export type PressSurfaceProps = Omit<
  PressTargetProps,
  'style' | 'rippleColour' | 'pressDelayMs' | 'ref'
> & {
  /** The radius of all corners, or of the top ones when `bottomRadius` is given. */
  radius?: number;
  bottomRadius?: number;
  /** Gives a pill its shape before its first layout. */
  estimatedHeight?: number;
  tone?: FeedbackTone;
  /** False leaves a press without a trace. */
  feedback?: boolean;
  pressDelay?: number;
  /** Background, border and padding, in light colours. */
  faceStyle?: StyleProp<ViewStyle>;
  /** Margins, flex and shadow of the container, in light colours. */
  containerStyle?: StyleProp<ViewStyle>;
  /** Receives the container, for callers that measure it. */
  surfaceRef?: Ref<View>;
  /** Receives what is pressed, for callers that lead a keyboard or a screen reader to it. */
  targetRef?: Ref<View>;
  /** Lets the surface grow with its container. */
  fill?: boolean;
};

/**
 * What every button, chip, card and row is made of: a press target with round corners that clip
 * content and ripple. Role, label and state come from the control that uses it.
 */
export function PressSurface({
  radius = 0,
  bottomRadius,
  estimatedHeight = layout.touchTarget,
  tone = 'ink',
  feedback = true,
  pressDelay,
  faceStyle,
  containerStyle,
  surfaceRef,
  targetRef,
  fill = false,
  disabled = false,
  hitSlop,
  ...target
}: PressSurfaceProps) {
  const { paint } = usePresentation();
  const { scheme } = useAppAppearance();
  const inSheet = use(SheetInteraction);
  const { corners, onLayout } = useCorners(radius, bottomRadius, estimatedHeight);
  const grow = fill && styles.fill;

  return (
    <View
      ref={surfaceRef}
      collapsable={surfaceRef ? false : undefined}
      style={[corners, paint(containerStyle)]}
    >
      {/* The clip needs the slop too, or it refuses the touches around the target. */}
      <View style={[corners, styles.clip, grow]} hitSlop={hitSlop} onLayout={onLayout}>
        <PressTarget
          {...target}
          ref={targetRef}
          disabled={disabled}
          hitSlop={hitSlop}
          rippleColour={feedback && !disabled ? feedbackColor(tone, scheme) : undefined}
          pressDelayMs={pressDelay ?? (inSheet ? ROW_PRESS_DELAY : undefined)}
          style={[corners, grow, paint(faceStyle)]}
        />
      </View>
    </View>
  );
}

/** No corner is rounder than a half circle over the shorter side, once that is known. */
function useCorners(radius: number, bottomRadius: number | undefined, estimatedHeight: number) {
  const [half, setHalf] = useState<number | null>(null);
  const isPill = radius >= radii.pill;
  const top = half === null ? (isPill ? estimatedHeight / 2 : radius) : Math.min(radius, half);
  const bottom = half === null ? bottomRadius : bottomRadius && Math.min(bottomRadius, half);

  function measure(event: LayoutChangeEvent) {
    const { width, height } = event.nativeEvent.layout;
    const measured = Math.min(width, height) / 2;
    const settled =
      Math.min(radius, measured) === top &&
      (bottomRadius === undefined || Math.min(bottomRadius, measured) === bottom);
    if (!settled) setHalf(measured);
  }

  return {
    corners: {
      borderTopLeftRadius: top,
      borderTopRightRadius: top,
      borderBottomLeftRadius: bottom ?? top,
      borderBottomRightRadius: bottom ?? top,
    },
    onLayout: radius > 0 ? measure : undefined,
  };
}

type PressGlyphProps = Omit<PressSurfaceProps, 'radius' | 'containerStyle'> & {
  children: ReactNode;
  /** How far the touch area reaches beyond the glyph. */
  inset?: number;
  style?: StyleProp<ViewStyle>;
};

/** A small round target whose glyph stands in the layout as if it were bare. */
export function PressGlyph({ children, inset = space[2], style, ...surface }: PressGlyphProps) {
  return (
    <PressSurface {...surface} radius={radii.pill} containerStyle={[{ margin: -inset }, style]}>
      <View style={[styles.glyph, { padding: inset }]}>{children}</View>
    </PressSurface>
  );
}

const styles = StyleSheet.create({
  clip: { overflow: 'hidden' },
  fill: { flexGrow: 1 },
  glyph: { alignItems: 'center', justifyContent: 'center' },
});
