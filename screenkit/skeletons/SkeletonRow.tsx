import { radius, space } from '@/presentation/tokens/sizes';
import { Skeleton, SkeletonText } from './Skeleton';
import { SkeletonCard, SkeletonColumn, SkeletonLine } from './skeletonLayout';

type SkeletonRowProps = { square?: boolean; trailing?: boolean };

/** A row of a list: a picture, two lines and a figure. */
export function SkeletonRow({ square = false, trailing = true }: SkeletonRowProps) {
  return (
    <SkeletonCard>
      <SkeletonLine>
        <Skeleton width={space[10]} height={space[10]} radius={square ? radius.lg : radius.pill} />
        <SkeletonColumn>
          <Skeleton width="62%" />
          <SkeletonText width="42%" />
        </SkeletonColumn>
        {trailing && <Skeleton width={space[8]} />}
      </SkeletonLine>
    </SkeletonCard>
  );
}
