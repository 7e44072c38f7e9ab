import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { clockTime } from '@/domain/schedule/scheduleTexts';
import { ClassCardHandoff } from '@/features/classes/handoff/ClassCardHandoff';
import { useFontScale } from '@/platform/fontScale';
import { cardRow, hairlineAbove, rowTexts } from '@/presentation/cardParts';
import { SubjectThumb } from '@/presentation/subjects/SubjectThumb';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { useIsLargeType } from '@/presentation/useIsLargeType';
import { usePresentation } from '@/presentation/usePresentation';
import type { TeacherClassCard } from '@/records/classes/teacherClasses';
import { placeOf } from './classTimeTexts';
import { type ClassDayStatus, StatusChip } from './StatusChip';

type ScheduleRowProps = {
  cls: TeacherClassCard;
  status?: ClassDayStatus;
  onPress: () => void;
  /** Whether it is the first row, which has no rule above it. */
  first?: boolean;
};

/** Room for a time of day in ordinary type. */
const TIME_WIDTH = 44;

/** A class in a list ordered by time. */
export function ScheduleRow({ cls, status, onPress, first = false }: ScheduleRowProps) {
  const { paint, text } = usePresentation();
  const fontScale = useFontScale();
  const { startTime, endTime } = cls;
  const start = startTime && clockTime(startTime);
  const time = start && endTime ? `${start} to ${clockTime(endTime)}` : 'Time not set';
  const place = placeOf(cls);
  const placeLines = useIsLargeType() ? 4 : 2;
  const spoken = [
    `${cls.subjectName}, ${place}`,
    text(time),
    text(status?.label),
    text('Open class'),
  ];
  return (
    <ClassCardHandoff
      classId={cls.id}
      role="button"
      aria-label={spoken.filter(Boolean).join('. ')}
      faceStyle={[styles.row, !first && hairlineAbove]}
      onPress={onPress}
    >
      <View style={[styles.time, { width: TIME_WIDTH * fontScale }]}>
        <Text style={paint(styles.clock)}>{start ? start.slice(0, -3) : '—'}</Text>
        <Text style={paint(styles.half)}>{start ? start.slice(-2) : text('No time')}</Text>
      </View>
      <View style={paint(styles.rule)} />
      <View style={rowTexts}>
        <Text numberOfLines={2} style={paint(homeType.rowTitle)}>
          {cls.subjectName}
        </Text>
        <Text numberOfLines={placeLines} style={paint(homeType.body)}>
          {place}
        </Text>
        {status && <StatusChip status={status} />}
      </View>
      <SubjectThumb group={cls.subjectGroup} size={40} />
    </ClassCardHandoff>
  );
}

/** A text among the rows. */
export function ScheduleNote({ children }: { children: ReactNode }) {
  const { paint } = usePresentation();
  return (
    <View style={paint([styles.note, hairlineAbove])}>
      <Text style={paint(homeType.body)}>{children}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: cardRow,
  time: { alignItems: 'flex-end' },
  clock: {
    ...typeface('sansBold', 'base', 'snug'),
    fontVariant: ['tabular-nums'],
    color: color.textPrimary,
  },
  half: {
    ...typeface('sansSemibold', 'xs', 'snug'),
    textAlign: 'right',
    color: color.textSecondary,
  },
  rule: {
    alignSelf: 'stretch',
    width: StyleSheet.hairlineWidth,
    backgroundColor: color.borderDefault,
  },
  note: { paddingHorizontal: space[4], paddingVertical: space[3] },
});
