import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';
import { Adjustable } from './adjustable';
import type * as Types from './wheelList.types';

/** A column of rows that scrolls from row to row. */
export const WheelList: Types.WheelList = ({
  label,
  value,
  onStep,
  pitch,
  restrained,
  onHold,
  onLetGo,
  ...list
}) => (
  <Adjustable label={label} value={value} onStep={onStep} style={StyleSheet.absoluteFill}>
    <Animated.ScrollView
      {...list}
      snapToInterval={pitch}
      decelerationRate={restrained ? 0 : 'fast'}
      disableIntervalMomentum={restrained}
      bounces={false}
      overScrollMode="never"
      removeClippedSubviews={false}
      showsVerticalScrollIndicator={false}
      scrollEventThrottle={16}
      onScrollBeginDrag={onHold}
      onScrollEndDrag={onLetGo}
      // Android may lose the end of a drag, but then momentum tells that the finger is gone.
      onMomentumScrollBegin={onLetGo}
      onMomentumScrollEnd={onLetGo}
    />
  </Adjustable>
);

export const wheelRow: Types.WheelRowStyle = () => undefined;
