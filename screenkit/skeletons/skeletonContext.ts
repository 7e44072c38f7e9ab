import { createContext, use } from 'react';
import type { SharedValue } from 'react-native-reanimated';

type SkeletonLoading = { loading: boolean; phase: SharedValue<number> | null };

/** What the nearest `SkeletonGroup` tells the shapes inside. */
export const SkeletonContext = createContext<SkeletonLoading>({ loading: false, phase: null });

/** Whether the nearest `SkeletonGroup` is loading. */
export const useSkeletonLoading = (): boolean => use(SkeletonContext).loading;
