import { StyleSheet, Text, type TextStyle, View } from 'react-native';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { borderWidth, radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { displayLrn, useLrnVisibility } from '@/records/preferences/lrnVisibilityStore';
import { TintedAvatar } from '@/screenkit/avatars/TintedAvatar';
import type { StudentListEntry } from './readStudentList';

/** The learner's number, unless the teacher hides them. */
export function LrnLine({ lrn }: { lrn: string }) {
  const { paint } = usePresentation();
  return <Text style={paint(lrnStyle)}>{useLrnText(lrn)}</Text>;
}

export function useLrnText(lrn: string): string {
  const { format } = usePresentation();
  const isHidden = useLrnVisibility((state) => state.hidden);
  return format('LRN {0}', [displayLrn(lrn, isHidden)]);
}

/** The learner's avatar with the number of their open flags. */
export function FlaggedAvatar({ student, size }: { student: StudentListEntry; size: number }) {
  return (
    <View>
      <TintedAvatar studentId={student.id} name={student.displayName} size={size} />
      {student.openFlags > 0 && (
        <FlagBadge count={student.openFlags} severity={student.critical ? 'critical' : 'warning'} />
      )}
    </View>
  );
}

const MOST_SHOWN = 9;

/** The card itself says it to the screen reader. */
function FlagBadge({ count, severity }: { count: number; severity: keyof typeof badges }) {
  const { paint, tint } = usePresentation();
  // A gap in the card's colour, not a line.
  const gap = { borderColor: tint(color.surfaceCard, 'background') };
  return (
    <View aria-hidden style={[paint([styles.badge, badges[severity]]), gap]}>
      <Text style={paint([styles.count, counts[severity]])}>
        {count > MOST_SHOWN ? `${MOST_SHOWN}+` : count}
      </Text>
    </View>
  );
}

export const lrnStyle: TextStyle = { ...homeType.meta, fontVariant: ['tabular-nums'] };

const badges = StyleSheet.create({
  critical: { backgroundColor: color.dangerBg },
  warning: { backgroundColor: color.warningBg },
});

const counts = StyleSheet.create({
  critical: { color: color.dangerText },
  warning: { color: color.warningText },
});

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    top: -space[1],
    right: -space[1.5],
    alignItems: 'center',
    minWidth: space[5],
    paddingHorizontal: space[1],
    borderWidth: borderWidth.focus,
    borderRadius: radius.pill,
  },
  count: { ...typeface('sansBold', 'xs', 'snug'), fontVariant: ['tabular-nums'] },
});
