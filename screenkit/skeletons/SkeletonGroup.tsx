import { type ReactNode, use } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { usePresentation } from '@/presentation/usePresentation';
import { SkeletonContext } from './skeletonContext';
import { usePulse } from './usePulse';

export type SkeletonGroupProps = {
  children: ReactNode;
  /** What is loading, in English. */
  label: string;
  /** Inside a loading group a group is loading in any case. */
  loading?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** A region whose shapes pulse together, and which a screen reader announces once. */
export function SkeletonGroup({ children, label, loading = true, style }: SkeletonGroupProps) {
  const { text, paint } = usePresentation();
  const outer = use(SkeletonContext);
  const isLoading = outer.loading || loading;
  const ownPhase = usePulse(loading && !outer.loading);
  const phase = outer.loading ? outer.phase : ownPhase;
  const announced = isLoading && {
    accessible: true,
    role: 'progressbar' as const,
    'aria-label': text(label),
  };

  return (
    <SkeletonContext value={{ loading: isLoading, phase }}>
      <View collapsable={false} {...announced} aria-busy={isLoading} style={paint(style)}>
        {children}
      </View>
    </SkeletonContext>
  );
}
