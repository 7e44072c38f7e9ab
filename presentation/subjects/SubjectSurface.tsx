import { type ReactNode, useId } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Circle, RadialGradient, Stop, Svg } from 'react-native-svg';
import type { SubjectGroupId } from '@/domain/grading/subjectGroups';
import { LinearGradient } from '@/platform/views/linearGradient';
import { cardShadow } from '../cardParts';
import { parseColour } from '../colourText';
import { radius as radii, space } from '../tokens/sizes';
import { usePresentation } from '../usePresentation';
import { SubjectArt } from './SubjectArt';
import { subjectLook } from './subjectLook';

type SubjectSurfaceProps = {
  group: SubjectGroupId;
  /** The size of the illustration. */
  artSize: number;
  radius?: number;
  /** Puts the illustration in the middle, not in the lower right corner. */
  centered?: boolean;
  /** Keeps the top free of the centred illustration. */
  artTop?: number;
  elevated?: boolean;
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** A panel in the colours of a subject's family, with its illustration. */
export function SubjectSurface({
  group,
  artSize,
  radius = radii.xl,
  centered = false,
  artTop = 0,
  elevated = false,
  style,
  containerStyle,
  children,
}: SubjectSurfaceProps) {
  const { paint, tint } = usePresentation();
  const { theme } = subjectLook(group);
  const glowSize = Math.round(artSize * 1.35);
  const glow = (place?: ViewStyle) => (
    <Glow size={glowSize} colour={tint(theme.glow, 'background')} style={place} />
  );

  return (
    <View style={[{ borderRadius: radius }, elevated && cardShadow, paint(containerStyle)]}>
      <View
        style={[
          styles.panel,
          { borderRadius: radius, borderColor: tint(theme.edge, 'border') },
          !centered && { minHeight: artSize + space[4] },
          paint(style),
        ]}
      >
        <SubjectGradient group={group} />
        {centered ? (
          <View style={[styles.layer, styles.middle, { top: artTop }]}>
            {glow()}
            <SubjectArt group={group} size={artSize} />
          </View>
        ) : (
          <View style={styles.layer}>
            {glow({
              right: -Math.round(artSize * 0.25),
              bottom: -Math.round(artSize * 0.3),
            })}
            <View style={styles.corner}>
              <SubjectArt group={group} size={artSize} />
            </View>
          </View>
        )}
        {children}
      </View>
    </View>
  );
}

/** Fills its parent from the upper left to the lower right. */
export function SubjectGradient({ group }: { group: SubjectGroupId }) {
  const { gradient } = usePresentation();
  const { theme } = subjectLook(group);
  return (
    <LinearGradient
      colors={gradient([theme.surface, theme.deep])}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 1 }}
      style={styles.layer}
    />
  );
}

const GLOW_STOPS = [
  { offset: 0, opacity: 1 },
  { offset: 0.55, opacity: 0.55 },
  { offset: 1, opacity: 0 },
];

/** A soft disc of light. */
function Glow({ size, colour, style }: { size: number; colour: string; style?: ViewStyle }) {
  const id = useId();
  // Phones take only the red, green and blue of a stop's colour.
  const [red, green, blue, alpha] = parseColour(colour) ?? [255, 255, 255, 0];
  return (
    <View style={[styles.glow, style]}>
      <Svg width={size} height={size}>
        <RadialGradient id={id} cx="50%" cy="50%" r="50%">
          {GLOW_STOPS.map(({ offset, opacity }) => (
            <Stop
              key={offset}
              offset={offset}
              stopColor={`rgb(${red}, ${green}, ${blue})`}
              stopOpacity={opacity * alpha}
            />
          ))}
        </RadialGradient>
        <Circle cx={size / 2} cy={size / 2} r={size / 2} fill={`url(#${id})`} />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { overflow: 'hidden', borderWidth: StyleSheet.hairlineWidth },
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  middle: { alignItems: 'center', justifyContent: 'center' },
  glow: { position: 'absolute' },
  corner: { position: 'absolute', right: space[2], bottom: space[2] },
});
