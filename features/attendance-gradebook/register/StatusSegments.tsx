import { StyleSheet, Text } from 'react-native';
import type { AttendanceStatus } from '@/domain/school/attendance';
import { attendanceStatuses, STATUS_LABEL } from '@/domain/school/attendanceStatuses';
import { Icon } from '@/presentation/Icon';
import { NamedGroup } from '@/presentation/NamedGroup';
import { PressSurface } from '@/presentation/PressSurface';
import { attendance, color } from '@/presentation/tokens/colours';
import { borderWidth, radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { useIsLargeType } from '@/presentation/useIsLargeType';
import { usePresentation } from '@/presentation/usePresentation';
import { statusFace, statusFrame, statusText } from '@/screenkit/academics/statusStyles';

type StatusSegmentsProps = {
  name: string;
  value: AttendanceStatus | null;
  onChange: (status: AttendanceStatus) => void;
};

/** The four marks of a learner, of which one can be chosen. */
export function StatusSegments({ name, value, onChange }: StatusSegmentsProps) {
  const { paint, text, format } = usePresentation();
  const isLargeType = useIsLargeType();
  return (
    <NamedGroup label={format("{0}'s attendance", [name])} style={styles.segments}>
      {attendanceStatuses.map((status) => {
        const isChosen = status === value;
        return (
          <PressSurface
            key={status}
            role="radio"
            aria-checked={isChosen}
            aria-label={format('Mark {0} {1}', [name, text(STATUS_LABEL[status])])}
            radius={radius.md}
            onPress={() => onChange(status)}
            containerStyle={isLargeType ? styles.half : styles.quarter}
            faceStyle={[
              styles.face,
              isChosen ? [statusFace[status], statusFrame[status]] : styles.restingFace,
            ]}
          >
            <Icon
              name={status}
              size="sm"
              color={isChosen ? attendance[status].text : color.textSecondary}
            />
            <Text
              numberOfLines={1}
              style={paint([styles.label, isChosen ? statusText[status] : styles.restingLabel])}
            >
              {text(STATUS_LABEL[status])}
            </Text>
          </PressSurface>
        );
      })}
    </NamedGroup>
  );
}

const styles = StyleSheet.create({
  segments: { flexDirection: 'row', flexWrap: 'wrap', gap: space[1.5] },
  quarter: { flexGrow: 1 },
  half: { flexGrow: 1, flexBasis: '45%' },
  face: {
    // As wide as any English label, so that only a longer one takes more than a quarter.
    minWidth: 56,
    minHeight: 56,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space[1],
    paddingHorizontal: space[0.5],
    borderWidth: borderWidth.strong,
  },
  restingFace: { backgroundColor: color.surfacePage, borderColor: 'transparent' },
  label: typeface('sansSemibold', 'xs', 'snug'),
  restingLabel: { color: color.textSecondary },
});
