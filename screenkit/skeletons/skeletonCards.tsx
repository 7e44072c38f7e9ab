import { StyleSheet, View } from 'react-native';
import { GRID_PANEL_INSET } from '@/presentation/cardParts';
import { color } from '@/presentation/tokens/colours';
import { borderWidth, radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { Skeleton, SkeletonText } from './Skeleton';
import { SkeletonCard, SkeletonColumn, SkeletonLine, SkeletonStack } from './skeletonLayout';

export function ClassCardSkeleton() {
  const { paint } = usePresentation();
  return (
    <SkeletonCard style={styles.clip}>
      <View style={paint([styles.panel, styles.classPanel])}>
        <Skeleton width={space[20]} height={28} radius={radius.pill} />
        <SkeletonLine gap={space[4]}>
          <SkeletonColumn gap={space[3]}>
            <Skeleton width="85%" height={space[6]} />
            <SkeletonText width="75%" />
            <SkeletonText width="60%" />
          </SkeletonColumn>
          <Skeleton width={space[20]} height={space[20]} radius={radius.xl} />
        </SkeletonLine>
      </View>
      <View style={styles.classFoot}>
        <Skeleton width="46%" />
        <SkeletonText width="32%" />
      </View>
    </SkeletonCard>
  );
}

/** A tile of the class or learner grid. */
export function GridTileSkeleton({ panelHeight }: { panelHeight: number }) {
  const { paint } = usePresentation();
  return (
    <SkeletonCard style={StyleSheet.flatten([styles.clip, styles.tile])}>
      <View style={styles.panel}>
        <Skeleton height={panelHeight} radius={radius.lg} />
      </View>
      <View style={styles.tileTexts}>
        <Skeleton width="78%" />
        <SkeletonText width="56%" />
      </View>
      <View style={paint([styles.ruled, styles.tileFoot])}>
        <SkeletonText width="45%" />
      </View>
    </SkeletonCard>
  );
}

export function StudentCardSkeleton() {
  const { paint } = usePresentation();
  return (
    <SkeletonCard gap={space[4]}>
      <SkeletonLine>
        <Skeleton width={space[12]} height={space[12]} radius={radius.pill} />
        <SkeletonColumn>
          <Skeleton width="78%" />
          <SkeletonText width="52%" />
        </SkeletonColumn>
      </SkeletonLine>
      <View style={paint([styles.ruled, styles.studentFoot])}>
        <SkeletonText width="70%" />
        <Skeleton width="45%" height={space[5]} radius={radius.pill} />
      </View>
    </SkeletonCard>
  );
}

export function SummarySkeleton() {
  return (
    <SkeletonCard gap={space[4]}>
      <Skeleton width="42%" height={space[5]} />
      <Figures figureWidth="62%" figureHeight={space[8]} textWidth="85%" />
      <Skeleton height={space[2]} radius={radius.pill} />
    </SkeletonCard>
  );
}

type FiguresProps = { figureWidth: `${number}%`; figureHeight: number; textWidth: `${number}%` };

function Figures({ figureWidth, figureHeight, textWidth }: FiguresProps) {
  return (
    <SkeletonLine gap={space[4]}>
      {[0, 1, 2].map((index) => (
        <SkeletonColumn key={index}>
          <Skeleton width={figureWidth} height={figureHeight} />
          <SkeletonText width={textWidth} />
        </SkeletonColumn>
      ))}
    </SkeletonLine>
  );
}

export function ActivitySkeleton() {
  return (
    <SkeletonCard gap={space[3]} style={styles.bordered}>
      <SkeletonLine spread>
        <Skeleton width={space[16]} height={26} radius={radius.md} />
        <SkeletonText width={space[24]} />
      </SkeletonLine>
      <Skeleton width="70%" height={space[6]} />
      <SkeletonStack gap={space[1.5]}>
        <SkeletonText width="96%" />
        <SkeletonText width="78%" />
      </SkeletonStack>
      <View style={styles.lower}>
        <SkeletonLine spread>
          <SkeletonText width={space[32]} />
          <Skeleton width={space[4]} />
        </SkeletonLine>
      </View>
    </SkeletonCard>
  );
}

export function DeliverySkeleton({ index }: { index: number }) {
  return (
    <SkeletonCard gap={space[3]}>
      <SkeletonLine>
        <Skeleton width={44} height={44} radius={radius.lg} />
        <SkeletonColumn>
          <Skeleton width={index % 2 === 0 ? '58%' : '70%'} />
          <SkeletonText width="36%" />
        </SkeletonColumn>
        <Skeleton width={space[10]} height={space[5]} radius={radius.pill} />
      </SkeletonLine>
      <SkeletonText width="92%" />
      <SkeletonText width="68%" />
    </SkeletonCard>
  );
}

export function ContactSkeleton() {
  return (
    <SkeletonCard gap={space[4]}>
      <Skeleton width="58%" />
      <SkeletonText width="32%" />
      {(['64%', '48%'] as const).map((width) => (
        <SkeletonLine key={width}>
          <Skeleton width={space[5]} height={space[5]} />
          <SkeletonText width={width} />
        </SkeletonLine>
      ))}
    </SkeletonCard>
  );
}

export function AssessmentSkeleton() {
  return (
    <SkeletonCard gap={space[3]}>
      <SkeletonLine>
        <Skeleton width={space[10]} height={space[10]} radius={radius.lg} />
        <SkeletonColumn>
          <Skeleton width="72%" />
          <SkeletonText width="42%" />
        </SkeletonColumn>
      </SkeletonLine>
      <SkeletonLine spread>
        <Skeleton width="30%" height={space[6]} />
        <SkeletonText width="26%" />
      </SkeletonLine>
    </SkeletonCard>
  );
}

export const MetricSkeleton = () => (
  <SkeletonCard gap={space[4]}>
    <MetricContent pictureRadius={radius.lg} />
  </SkeletonCard>
);

export const RiskSkeleton = () => (
  <SkeletonCard gap={space[4]}>
    <MetricContent pictureRadius={radius.pill} />
    <SkeletonText width="90%" />
  </SkeletonCard>
);

function MetricContent({ pictureRadius }: { pictureRadius: number }) {
  return (
    <>
      <SkeletonLine>
        <Skeleton width={space[10]} height={space[10]} radius={pictureRadius} />
        <SkeletonColumn>
          <Skeleton width="68%" />
          <SkeletonText width="45%" />
        </SkeletonColumn>
      </SkeletonLine>
      <Figures figureWidth="58%" figureHeight={space[6]} textWidth="82%" />
    </>
  );
}

const styles = StyleSheet.create({
  clip: { padding: 0, overflow: 'hidden' },
  panel: { marginTop: GRID_PANEL_INSET, marginHorizontal: GRID_PANEL_INSET },
  classPanel: {
    gap: space[4],
    minHeight: 144,
    padding: space[4],
    borderRadius: radius.lg,
    backgroundColor: color.surfacePage,
  },
  classFoot: {
    gap: space[2],
    paddingTop: space[3],
    paddingHorizontal: space[4],
    paddingBottom: space[4],
  },
  tile: { flexGrow: 1, flexBasis: '47%' },
  tileTexts: {
    gap: space[2],
    paddingTop: space[2.5],
    paddingHorizontal: space[3],
    paddingBottom: space[3],
  },
  ruled: { borderTopWidth: borderWidth.default, borderTopColor: color.borderSubtle },
  tileFoot: { marginHorizontal: space[3], paddingVertical: space[2.5] },
  studentFoot: { gap: space[2], paddingTop: space[3] },
  bordered: { borderWidth: borderWidth.default, borderColor: 'transparent' },
  lower: { marginTop: space[1] },
});
