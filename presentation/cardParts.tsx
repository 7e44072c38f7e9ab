import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FittingText } from '@/platform/views/fittingText';
import { Icon, type IconName } from './Icon';
import { color } from './tokens/colours';
import { layout, radius, shadow, space } from './tokens/sizes';
import { typeface } from './tokens/type';
import { usePresentation } from './usePresentation';

/** The shadow of every card: for the `containerStyle` of a `PressSurface`, which does not clip it. */
export const cardShadow = { boxShadow: shadow.card } as const;

/** A row of a card: what it shows, side by side, and as high as a finger needs it. */
export const cardRow = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: space[3],
  minHeight: layout.touchTarget,
  paddingHorizontal: space[4],
  paddingVertical: space[3],
} as const;

const shared = StyleSheet.create({
  /** A card that is one row: a picture, texts, and what is done with them. */
  rowCard: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[3],
    padding: space[4],
    backgroundColor: color.surfaceCard,
  },
  /** The texts of a row take the room that is left. */
  rowTexts: { flex: 1, gap: space[0.5] },
  /** The line between the parts of a card, as a view of its own. */
  hairline: { height: StyleSheet.hairlineWidth, backgroundColor: color.borderSubtle },
  /** The same line as the upper edge of the part that follows. */
  hairlineAbove: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: color.borderSubtle },
});
export const { rowCard, rowTexts, hairline, hairlineAbove } = shared;

/** A card of the class and learner grids has a coloured panel at its top, this far from its edge. */
export const GRID_PANEL_INSET = space[1.5];
export const GRID_PANEL_RADIUS = radius.lg;

/** Closes a grid's card below its text with a line of counts. */
export function GridFooter({ children }: { children: ReactNode }) {
  const { paint } = usePresentation();
  return <View style={paint(styles.footer)}>{children}</View>;
}

type GridCountProps = {
  icon: IconName;
  /** Shown as it is, without a translation. */
  label: string;
  tone?: keyof typeof TONES;
};

export function GridCount({ icon, label, tone = 'quiet' }: GridCountProps) {
  const { paint, tint } = usePresentation();
  return (
    <View style={styles.count}>
      <Icon name={icon} size="xs" color={TONES[tone]} />
      <FittingText leastScale={0.8} style={[paint(styles.label), { color: tint(TONES[tone]) }]}>
        {label}
      </FittingText>
    </View>
  );
}

const TONES = {
  quiet: color.textSecondary,
  warning: color.warningText,
  danger: color.dangerText,
};

const styles = StyleSheet.create({
  footer: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: space[2],
    rowGap: space[1],
    marginHorizontal: space[3],
    paddingVertical: space[2.5],
    ...hairlineAbove,
  },
  count: { flexDirection: 'row', flexShrink: 1, alignItems: 'center', gap: space[1] },
  label: {
    ...typeface('sansSemibold', 'xs', 'normal'),
    flexShrink: 1,
    fontVariant: ['tabular-nums'],
  },
});
