import type { KeyboardEvent } from 'react';
import type { ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import type * as Types from './wheelList.types';

const STEPS: Record<string, 1 | -1> = { ArrowDown: 1, ArrowRight: 1, ArrowUp: -1, ArrowLeft: -1 };

/** Browsers snap by style, and know the wheel as a slider that takes arrow keys. */
export const WheelList: Types.WheelList = ({
  label,
  value,
  onStep,
  pitch: _,
  restrained: __,
  onHold,
  onLetGo,
  style,
  ...list
}) => {
  const slider = {
    role: 'slider',
    tabIndex: 0,
    'aria-label': label,
    'aria-orientation': 'vertical',
    'aria-valuetext': value.text,
    'aria-valuemin': value.min,
    'aria-valuemax': value.max,
    'aria-valuenow': value.now,
    onKeyDown(event: KeyboardEvent) {
      const step = STEPS[event.key];
      if (!step) return;
      event.preventDefault();
      onStep(step);
    },
  } as object;

  return (
    <Animated.ScrollView
      {...list}
      {...slider}
      showsVerticalScrollIndicator={false}
      scrollEventThrottle={16}
      onTouchStart={onHold}
      onTouchEnd={onLetGo}
      onTouchCancel={onLetGo}
      style={[style, SNAPPING]}
    />
  );
};

const SNAPPING = {
  scrollSnapType: 'y mandatory',
  overscrollBehavior: 'contain',
  outlineOffset: -2,
} as ViewStyle;

export const wheelRow: Types.WheelRowStyle = (restrained) =>
  ({ scrollSnapAlign: 'center', scrollSnapStop: restrained ? 'always' : 'normal' }) as ViewStyle;
