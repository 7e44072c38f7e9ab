import { SkeletonGroup, type SkeletonGroupProps } from '@/screenkit/skeletons/SkeletonGroup';

export { SkeletonSlot as HomeSkeletonSlot } from '@/screenkit/skeletons/SkeletonSlot';

type HomeSkeletonProps = Pick<SkeletonGroupProps, 'children'> & {
  loading: boolean;
  /** An English text, translated when it is drawn. */
  label?: string;
};

/** Covers the figures of a part of Home until they are there. */
export function HomeSkeleton({
  label = 'Loading your saved overview',
  ...group
}: HomeSkeletonProps) {
  return <SkeletonGroup {...group} label={label} />;
}
