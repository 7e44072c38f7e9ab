import { StyleSheet, View } from 'react-native';
import { attendanceStatuses } from '@/domain/school/attendanceStatuses';
import { color } from '@/presentation/tokens/colours';
import { layout, radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import type { AttendanceMode } from '@/records/drafts/attendanceDraftStore';
import { Skeleton, SkeletonText } from '@/screenkit/skeletons/Skeleton';
import { SkeletonGroup } from '@/screenkit/skeletons/SkeletonGroup';
import { SkeletonCard, SkeletonColumn, SkeletonLine } from '@/screenkit/skeletons/skeletonLayout';
import { ModeSwitch } from './ModeSwitch';

const stay = () => undefined;

/** The register before its marks have been read. */
export function AttendanceSkeleton({ mode }: { mode: AttendanceMode }) {
  const { paint } = usePresentation();
  return (
    <SkeletonGroup label="Loading attendance register" style={styles.page}>
      <View style={paint(styles.date)}>
        <RoundSkeleton size={layout.touchTarget} />
        <View style={styles.dateTexts}>
          <SkeletonText width="65%" />
          <SkeletonText width="35%" />
        </View>
        <RoundSkeleton size={layout.touchTarget} />
      </View>
      <ModeSwitch mode={mode} onChange={stay} />
      <SkeletonCard gap={space[3]}>
        <SkeletonText width="42%" />
        <SkeletonText width="30%" />
        <Skeleton height={space[1.5]} radius={radius.pill} />
        {mode === 'roster' ? <RosterSummary /> : <SkeletonText width="45%" />}
      </SkeletonCard>
      {mode === 'roster' ? <RosterPlaceholder /> : <FocusPlaceholder />}
    </SkeletonGroup>
  );
}

const RoundSkeleton = ({ size }: { size: number }) => (
  <Skeleton width={size} height={size} radius={size / 2} />
);

const RosterSummary = () => (
  <>
    <SkeletonLine>
      {attendanceStatuses.map((status) => (
        <View key={status} style={styles.fill}>
          <SkeletonText width="80%" />
        </View>
      ))}
    </SkeletonLine>
    <Skeleton height={layout.controlHeightLg} radius={radius.pill} />
  </>
);

const RosterPlaceholder = () => (
  <>
    <Skeleton height={layout.inputHeight} radius={radius.pill} />
    <SkeletonLine gap={space[2]}>
      {attendanceStatuses.map((status) => (
        <Skeleton
          key={status}
          width={space[20]}
          height={layout.controlHeightMd}
          radius={radius.pill}
        />
      ))}
    </SkeletonLine>
    {['first', 'second'].map((row) => (
      <SkeletonCard key={row} gap={space[3]}>
        <SkeletonLine>
          <RoundSkeleton size={48} />
          <SkeletonColumn>
            <SkeletonText width="80%" />
            <SkeletonText width="60%" />
          </SkeletonColumn>
        </SkeletonLine>
        <SkeletonLine gap={space[1.5]}>
          {attendanceStatuses.map((status) => (
            <View key={status} style={styles.fill}>
              <Skeleton height={56} radius={radius.md} />
            </View>
          ))}
        </SkeletonLine>
      </SkeletonCard>
    ))}
  </>
);

const FocusPlaceholder = () => (
  <SkeletonCard gap={space[4]}>
    <SkeletonText width="35%" />
    <View style={styles.centred}>
      <RoundSkeleton size={80} />
      <SkeletonText width="75%" />
      <SkeletonText width="45%" />
    </View>
    <View style={styles.marks}>
      {attendanceStatuses.map((status) => (
        <View key={status} style={styles.mark}>
          <Skeleton height={space[16]} radius={radius.lg} />
        </View>
      ))}
    </View>
  </SkeletonCard>
);

const styles = StyleSheet.create({
  page: { gap: space[4] },
  date: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[2],
    padding: space[1],
    borderRadius: radius.pill,
    backgroundColor: color.surfaceCard,
  },
  dateTexts: { flex: 1, alignItems: 'center', gap: space[2] },
  fill: { flex: 1 },
  centred: { alignItems: 'center', gap: space[2] },
  marks: { flexDirection: 'row', flexWrap: 'wrap', gap: space[2] },
  mark: { flexGrow: 1, flexBasis: '45%' },
});
