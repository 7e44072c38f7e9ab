import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { InertView } from '@/platform/views/inertView';
import { radius as radii } from '@/presentation/tokens/sizes';
import { Skeleton } from './Skeleton';
import { useSkeletonLoading } from './skeletonContext';

type SkeletonSlotProps = {
  children: ReactNode;
  /** As wide as its content, not as its parent. */
  inline?: boolean;
  radius?: number;
  /** The least width of the shape while the content is loading. */
  minWidth?: number;
};

/** Covers its content with a shape of the same size while the group around it is loading. */
export function SkeletonSlot({
  children,
  inline = false,
  radius = radii.sm,
  minWidth,
}: SkeletonSlotProps) {
  const loading = useSkeletonLoading();
  return (
    <View style={[inline && styles.inline, loading && { minWidth }]}>
      <InertView inert={loading} style={loading && styles.unseen}>
        {children}
      </InertView>
      {loading && (
        <View style={StyleSheet.absoluteFill}>
          <Skeleton height="100%" radius={radius} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  inline: { alignSelf: 'flex-start', maxWidth: '100%' },
  unseen: { opacity: 0 },
});
