import { StyleSheet, View } from 'react-native';
import { Circle, Svg } from 'react-native-svg';
import type { AttendanceStatus } from '@/domain/school/attendance';
import type { AttendanceBreakdown } from '@/domain/school/attendanceBreakdown';
import { attendanceStatuses } from '@/domain/school/attendanceStatuses';
import { shownAverage, shownRate } from '@/domain/school/shownRate';
import { useFontScale } from '@/platform/fontScale';
import { FittingText } from '@/platform/views/fittingText';
import { Figure } from '@/presentation/Figure';
import { homeType } from '@/presentation/textStyles';
import { attendance, color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

const SIZE = 112;
const STROKE = 12;
const RADIUS = (SIZE - STROKE) / 2;
const LENGTH = 2 * Math.PI * RADIUS;
const GAP = 1;
const CIRCLE = { cx: SIZE / 2, cy: SIZE / 2, r: RADIUS, strokeWidth: STROKE, fill: 'none' };

type Segment = { status: AttendanceStatus; start: number; length: number };

/** The share of each status, clockwise from the top. */
function ringSegments(counts: AttendanceBreakdown): Segment[] {
  const total = attendanceStatuses.reduce((sum, status) => sum + counts[status], 0);
  let start = 0;
  return attendanceStatuses.flatMap((status) => {
    if (counts[status] === 0) return [];
    const segment = { status, start, length: (counts[status] / total) * LENGTH };
    start += segment.length;
    return segment;
  });
}

type AttendanceRingProps = { counts: AttendanceBreakdown; rate: number | null };

/** How a learner's recorded days are divided, around the attendance rate. */
export function AttendanceRing({ counts, rate }: AttendanceRingProps) {
  const { paint, text, tint, format } = usePresentation();
  const size = SIZE * Math.max(1, useFontScale() / 1.3);
  const spokenRate =
    rate === null ? text('not available') : format('{0} percent', [shownAverage(rate)]);
  return (
    <Figure
      label={format('Attendance rate {0}. Present and late count as attended.', [spokenRate])}
      style={[styles.ring, { width: size, height: size }]}
    >
      <View aria-hidden style={StyleSheet.absoluteFill}>
        <Svg width={size} height={size} viewBox={`0 0 ${SIZE} ${SIZE}`}>
          <Circle {...CIRCLE} stroke={tint(color.surfaceSunken, 'background')} />
          {ringSegments(counts).map(({ status, start, length }) => (
            <Circle
              key={status}
              {...CIRCLE}
              stroke={tint(attendance[status].fill, 'background')}
              strokeDasharray={[Math.max(0, length - GAP), LENGTH]}
              strokeDashoffset={-start}
              transform={`rotate(-90 ${SIZE / 2} ${SIZE / 2})`}
            />
          ))}
        </Svg>
      </View>
      <FittingText leastScale={0.6} style={paint(homeType.stat)}>
        {shownRate(rate)}
      </FittingText>
    </Figure>
  );
}

const styles = StyleSheet.create({
  ring: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: STROKE + space[1] },
});
