import type { ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import { sliderProps } from '../webSlider';
import type * as Types from './wheelList.types';

const STEPS = { ArrowDown: 1, ArrowRight: 1, ArrowUp: -1, ArrowLeft: -1 } as const;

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
}) => (
  <Animated.ScrollView
    {...list}
    {...sliderProps({ label, value, onStep }, STEPS)}
    aria-orientation="vertical"
    showsVerticalScrollIndicator={false}
    scrollEventThrottle={16}
    onTouchStart={onHold}
    onTouchEnd={onLetGo}
    onTouchCancel={onLetGo}
    style={[style, SNAPPING]}
  />
);

const SNAPPING = {
  scrollSnapType: 'y mandatory',
  overscrollBehavior: 'contain',
  outlineOffset: -2,
} as ViewStyle;

export const wheelRow: Types.WheelRowStyle = (restrained) =>
  ({ scrollSnapAlign: 'center', scrollSnapStop: restrained ? 'always' : 'normal' }) as ViewStyle;
