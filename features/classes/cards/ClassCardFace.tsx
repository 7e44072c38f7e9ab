/*
 * Lays out the full class card: a panel in the look of the subject group with the names and
 * meetings, and below it a footer with the counts. It takes plain values rather than a class
 * record, so the caller decides where they come from. Missing values leave out their part instead
 * of showing a gap. ClassTile puts the face on a pressable surface, and ClassCardFrame on a plain
 * one.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { SubjectGroupId } from '@/domain/grading/subjectGroups';
import { formatTimeRange } from '@/domain/schedule/scheduleTexts';
import type { Weekday } from '@/domain/schedule/weekdays';
import { Icon, type IconName } from '@/presentation/Icon';
import { shortMeetingDays } from '@/presentation/meetings/meetingDays';
import { SubjectChip, SubjectCodeChip } from '@/presentation/subjects/SubjectChip';
import { SubjectSurface } from '@/presentation/subjects/SubjectSurface';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { useIsLargeType } from '@/presentation/useIsLargeType';
import { usePresentation } from '@/presentation/usePresentation';
import { CardSurface } from '@/screenkit/cards/CardSurface';

type ClassCardFaceProps = {
  group: SubjectGroupId;
  code: string | null;
  name: string;
  section: string;
  /**
   * Shown only together with endTime: one without the other gives no time at all.
   */
  startTime?: string | null;
  endTime?: string | null;
  days: readonly Weekday[];
  students: number;
  atRisk: number;
  studentIcon?: IconName;
};

/**
 * Doubles as the panel's right padding in normal type, so that no text runs over the artwork.
 */
const ART_SIZE = 120;
/** Stands beside the meetings alone, to leave large type the room for a whole word. */
const SMALL_ART_SIZE = 80;
/**
 * A minimum, so the panel grows when names take two lines or the type is large.
 */
const PANEL_HEIGHT = 144;

/** The inside of a full class card, also for a class that does not exist yet. */
export function ClassCardFace({
  group,
  code,
  name,
  section,
  startTime,
  endTime,
  days,
  students,
  atRisk,
  studentIcon = 'roster',
}: ClassCardFaceProps) {
  const { paint, text } = usePresentation();
  const isLargeType = useIsLargeType();
  // Normal type keeps every line of the panel 120 clear of the right edge. Large type drops that
  // padding, so the names get the full width, and only the meetings keep a margin, of 80, for the
  // smaller artwork.
  const artSize = isLargeType ? SMALL_ART_SIZE : ART_SIZE;
  // ' MATH 7 ' becomes 'MATH 7'. A code of spaces alone becomes '', which counts as missing like
  // null does, and the chip of the subject group takes its place.
  const shownCode = code?.trim();
  const time = startTime && endTime ? formatTimeRange(startTime, endTime) : undefined;
  // When there is neither a time nor days, the whole meeting block is left out, as an empty one
  // would still add the panel's gap below the names.
  const meets = shortMeetingDays(days);
  // The number of students is shown even at 0, as '0 students', with the singular for exactly 1.
  // The number at risk shows only above 0.
  return (
    <View style={styles.face}>
      <SubjectSurface
        group={group}
        artSize={artSize}
        radius={radius.lg}
        style={[styles.panel, !isLargeType && { paddingRight: artSize }]}
      >
        {shownCode ? (
          <SubjectCodeChip group={group} code={shownCode} />
        ) : (
          <SubjectChip group={group} />
        )}
        <View>
          <Text numberOfLines={2} style={paint(homeType.section)}>
            {name}
          </Text>
          <Text numberOfLines={2} style={paint(homeType.body)}>
            {section}
          </Text>
        </View>
        {(time || meets) && (
          <View style={[styles.meeting, isLargeType && { marginRight: artSize }]}>
            {time && <Fact icon="clock">{time}</Fact>}
            {meets && <Fact icon="date">{text(meets)}</Fact>}
          </View>
        )}
      </SubjectSurface>
      <View style={styles.footer}>
        <View style={styles.count}>
          <Icon name={studentIcon} size="sm" color={color.textSecondary} />
          <Text style={paint([homeType.meta, styles.figure])}>
            {students} {text(students === 1 ? 'student' : 'students')}
          </Text>
        </View>
        {atRisk > 0 && (
          <View style={styles.count}>
            <Icon name="at-risk" size="sm" color={color.dangerFill} />
            <Text style={paint([homeType.meta, styles.figure, styles.atRisk])}>
              {atRisk} {text('at risk')}
            </Text>
          </View>
        )}
      </View>
    </View>
  );
}

/**
 * One meeting detail behind its icon. The text can shrink, so a long one wraps to a second line
 * beside the icon and is cut off after that.
 */
function Fact({ icon, children }: { icon: IconName; children: string }) {
  const { paint } = usePresentation();
  return (
    <View style={styles.fact}>
      <Icon name={icon} size="sm" color={color.textSecondary} />
      <Text numberOfLines={2} style={paint([homeType.meta, styles.factText])}>
        {children}
      </Text>
    </View>
  );
}

/** The card around a face that is only shown, not pressed. */
export function ClassCardFrame({ children }: { children: ReactNode }) {
  return <CardSurface>{children}</CardSurface>;
}

/**
 * The figures use digits of equal width, so a count or time doesn't shift its neighbours when a
 * digit changes. The footer wraps, which moves the number at risk below the students when both
 * don't fit on one line.
 */
const styles = StyleSheet.create({
  face: { padding: space[1.5] },
  panel: {
    gap: space[2],
    minHeight: PANEL_HEIGHT,
    padding: space[4],
  },
  meeting: { gap: space[1] },
  fact: { flexDirection: 'row', alignItems: 'center', gap: space[1.5] },
  factText: { flexShrink: 1, fontVariant: ['tabular-nums'] },
  footer: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: space[3],
    rowGap: space[1],
    paddingHorizontal: space[2.5],
    paddingTop: space[3],
    paddingBottom: space[2],
  },
  count: { flexDirection: 'row', alignItems: 'center', gap: space[1.5] },
  figure: { fontVariant: ['tabular-nums'] },
  atRisk: { color: color.dangerText },
});
