import {
  KeyboardAwareScrollView,
  type KeyboardAwareScrollViewProps,
} from 'react-native-keyboard-controller';
import type * as Types from './keyboardScroll.types';

type Library = Required<KeyboardAwareScrollViewProps>;

export const KeyboardScroll: Types.KeyboardScroll = ({ scroller, ref, ...props }) => (
  <KeyboardAwareScrollView
    {...props}
    ref={ref as never}
    ScrollViewComponent={scroller as Library['ScrollViewComponent']}
  />
);
