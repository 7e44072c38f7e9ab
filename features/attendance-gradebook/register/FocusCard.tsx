import { StyleSheet, Text, View } from 'react-native';
import type { AttendanceStatus } from '@/domain/school/attendance';
import { attendanceStatuses, STATUS_LABEL } from '@/domain/school/attendanceStatuses';
import { useFontScale } from '@/platform/fontScale';
import { Announced } from '@/presentation/Announced';
import { Heading } from '@/presentation/Heading';
import { Icon } from '@/presentation/Icon';
import { PressGlyph, PressSurface } from '@/presentation/PressSurface';
import { SeenFirst } from '@/presentation/SeenFirst';
import { homeType } from '@/presentation/textStyles';
import { attendance, color } from '@/presentation/tokens/colours';
import { borderWidth, layout, radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { useUnhurried } from '@/presentation/useUnhurried';
import { displayLrn, useLrnVisibility } from '@/records/preferences/lrnVisibilityStore';
import { statusFace, statusFrame, statusText } from '@/screenkit/academics/statusStyles';
import { TintedAvatar } from '@/screenkit/avatars/TintedAvatar';
import { Card } from '@/screenkit/cards/Card';

type FocusCardProps = {
  studentId: string;
  name: string;
  lrn: string;
  /** The learner's place in the roster, from 1. */
  position: number;
  total: number;
  status: AttendanceStatus | null;
  canUndo: boolean;
  onMark: (status: AttendanceStatus) => void;
  onUndo: () => void;
  onSkip: () => void;
};

/**
 * Room for a name of four lines; a longer one makes the card outgrow its place. Without an end, the
 * marks would stand far below the name on a tablet.
 */
const MAX_HEIGHT = 520;

/** What the card takes for most learners: in large type, their names fill two lines. */
export const focusCardHeight = (fontScale: number) =>
  fontScale > 1.3 ? 305 * fontScale : 300 + 66 * fontScale;

/** Nobody sees the next learner and marks them in less: the tap was the last one's second. */
const LEAST_BETWEEN_MARKS_MS = 200;

/** One learner at a time, with a mark that a thumb can't miss. */
export function FocusCard({
  studentId,
  name,
  lrn,
  position,
  total,
  status,
  canUndo,
  onMark,
  onUndo,
  onSkip,
}: FocusCardProps) {
  const { paint, text, format } = usePresentation();
  const fontScale = useFontScale();
  const unhurried = useUnhurried(LEAST_BETWEEN_MARKS_MS);
  const isLrnHidden = useLrnVisibility(({ hidden }) => hidden);
  return (
    <View style={[styles.place, { maxHeight: MAX_HEIGHT * fontScale }]}>
      <Card style={styles.card}>
        <View style={styles.line}>
          <Text style={paint(homeType.meta)}>
            {format('Student {0} of {1}', [position, total])}
          </Text>
          {status && (
            <View style={paint([styles.pill, statusFace[status]])}>
              <Text style={paint([homeType.bodyStrong, statusText[status]])}>
                {text(STATUS_LABEL[status])}
              </Text>
            </View>
          )}
        </View>
        <Announced style={styles.learner}>
          <TintedAvatar studentId={studentId} name={name} size={80} />
          <Heading style={paint([homeType.section, styles.centred])}>{name}</Heading>
          <Text style={paint(homeType.meta)}>{`ID ${displayLrn(lrn, isLrnHidden)}`}</Text>
        </Announced>
        <SeenFirst style={styles.marks}>
          {attendanceStatuses.map((each) => (
            <PressSurface
              key={each}
              role="button"
              aria-label={format('Mark {0} {1}', [name, text(STATUS_LABEL[each])])}
              aria-selected={each === status}
              radius={radius.lg}
              onPress={unhurried(() => onMark(each))}
              fill
              containerStyle={styles.mark}
              faceStyle={[
                styles.markFace,
                fontScale > 1.4 && styles.stacked,
                statusFace[each],
                each === status ? statusFrame[each] : styles.noFrame,
              ]}
            >
              <Icon name={each} size="lg" color={attendance[each].text} />
              <Text style={paint([homeType.rowTitle, styles.centred, statusText[each]])}>
                {text(STATUS_LABEL[each])}
              </Text>
            </PressSurface>
          ))}
        </SeenFirst>
        <View style={styles.line}>
          <PressGlyph
            role="button"
            aria-label={text('Undo Last Mark')}
            aria-disabled={!canUndo}
            disabled={!canUndo}
            onPress={unhurried(onUndo)}
          >
            <View style={[styles.action, !canUndo && styles.faded]}>
              <Icon name="undo" size="sm" color={color.textSecondary} />
              <Text style={paint([homeType.bodyStrong, styles.quiet])}>{text('Undo')}</Text>
            </View>
          </PressGlyph>
          <PressGlyph
            role="button"
            aria-label={format('Skip {0} For Now', [name])}
            onPress={unhurried(onSkip)}
          >
            <View style={styles.action}>
              <Text style={paint([homeType.bodyStrong, styles.quiet])}>{text('Skip')}</Text>
            </View>
          </PressGlyph>
        </View>
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({
  // As high as the page lets it, so that the marks stay in their place under names of any length.
  place: { flexGrow: 1 },
  card: { flexGrow: 1, gap: space[2], paddingVertical: space[3] },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: space[6],
  },
  pill: { paddingHorizontal: space[3], paddingVertical: space[0.5], borderRadius: radius.pill },
  learner: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: space[0.5] },
  centred: { textAlign: 'center' },
  marks: { flexDirection: 'row', flexWrap: 'wrap', gap: space[2] },
  mark: { flexGrow: 1, flexBasis: '45%' },
  markFace: {
    minHeight: space[16],
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space[2],
    padding: space[2],
    borderWidth: borderWidth.focus,
  },
  stacked: { flexDirection: 'column', gap: 0 },
  noFrame: { borderColor: 'transparent' },
  action: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[1],
    minHeight: layout.touchTarget - space[4],
  },
  faded: { opacity: 0.4 },
  quiet: { color: color.textSecondary },
});
