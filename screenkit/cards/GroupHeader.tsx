/*
 * Draws one line above a group of cards: the heading, then a pill with the count, then a button
 * pushed to the far end. The label and the action's label go through `text`, while the count is
 * drawn as given. Only the heading always shows; the other two depend on their props.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Heading } from '@/presentation/Heading';
import { PressSurface } from '@/presentation/PressSurface';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { fontSize, tracking, typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';

type GroupHeaderProps = {
  /** An English text to translate, as the action's label. */
  label: string;
  /**
   * Tested against undefined, so a count of 0 still shows its pill; leave it out to have none.
   */
  count?: number;
  /**
   * The button needs this and `onAction` together; one without the other draws nothing.
   */
  actionLabel?: string;
  onAction?: () => void;
};

/** The heading of a group of cards, with how many there are. */
export function GroupHeader({ label, count, actionLabel, onAction }: GroupHeaderProps) {
  const { paint, text } = usePresentation();
  return (
    <View style={styles.row}>
      <Heading style={paint(styles.label)}>{text(label)}</Heading>
      {count !== undefined && (
        <View style={paint(styles.pill)}>
          <Text style={paint(styles.count)}>{count}</Text>
        </View>
      )}
      {actionLabel && onAction && (
        <PressSurface
          role="button"
          aria-label={text(actionLabel)}
          onPress={onAction}
          radius={radius.md}
          hitSlop={space[1]}
          containerStyle={styles.reach}
          faceStyle={styles.action}
        >
          <Text style={paint(styles.actionLabel)}>{text(actionLabel)}</Text>
        </PressSurface>
      )}
    </View>
  );
}

/**
 * The label may shrink, so a long one gives way to the pill and the button. The pill's `minWidth`
 * keeps it from narrowing around a single digit, and tabular figures keep digits equally wide.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space[2], marginTop: space[6] },
  label: {
    ...typeface('displayBold', 'base', 'display'),
    flexShrink: 1,
    letterSpacing: fontSize.base * tracking.tight,
    color: color.textPrimary,
  },
  pill: {
    minWidth: space[6],
    alignItems: 'center',
    paddingHorizontal: space[2],
    borderRadius: radius.pill,
    backgroundColor: color.surfaceSunken,
  },
  count: {
    ...typeface('sansBold', 'sm', 'normal'),
    fontVariant: ['tabular-nums'],
    color: color.textSecondary,
  },
  // The press area is larger than the text, which stands where it would without it.
  reach: { marginLeft: 'auto', marginRight: -space[2], marginVertical: -space[1] },
  action: { paddingHorizontal: space[2], paddingVertical: space[1] },
  actionLabel: { ...typeface('sansRegular', 'base', 'normal'), color: color.textSecondary },
});
