import { StyleSheet } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { placeIndicator } from './pullGeometry';
import { REFRESH_MARK_SIZE, RefreshMark } from './RefreshMark';

type PullIndicatorProps = {
  pull: SharedValue<number>;
  morph: SharedValue<number>;
  busy: SharedValue<boolean>;
  /** Told to the screen reader while the page refreshes, in English. */
  label: string | undefined;
};

/** The mark that comes out from under the header as the page is pulled down. */
export function PullIndicator({ pull, morph, busy, label }: PullIndicatorProps) {
  const { text } = usePresentation();
  const place = useAnimatedStyle(() => {
    const { opacity, translateY } = placeIndicator(pull.get());
    return { opacity, transform: [{ translateY }] };
  });
  const announced = label && {
    accessible: true,
    role: 'progressbar' as const,
    'aria-label': text(label),
  };

  return (
    <Animated.View style={[styles.frame, place]} {...(announced || { 'aria-hidden': true })}>
      <RefreshMark morph={morph} active={busy} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  frame: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: space[3],
    height: REFRESH_MARK_SIZE,
    alignItems: 'center',
    pointerEvents: 'none',
  },
});
