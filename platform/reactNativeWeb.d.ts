/** The package for browsers comes without types of its inner parts. */
declare module 'react-native-web/dist/modules/usePressEvents' {
  import type { KeyboardEvent, RefObject } from 'react';
  import type { GestureResponderEvent, View, ViewProps } from 'react-native';

  type Press = ((event: GestureResponderEvent) => void) | null;

  type PressConfig = {
    disabled?: boolean | null;
    delayPressStart?: number;
    delayLongPress?: number | null;
    onPress?: Press;
    onPressStart?: Press;
    onPressEnd?: Press;
    onLongPress?: Press;
    onPressChange?: (isPressed: boolean) => void;
  };

  // biome-ignore lint/style/noDefaultExport: so the package has it.
  export default function usePressEvents(
    target: RefObject<View | null>,
    config: PressConfig,
  ): Pick<
    ViewProps,
    | 'onStartShouldSetResponder'
    | 'onResponderGrant'
    | 'onResponderMove'
    | 'onResponderRelease'
    | 'onResponderTerminate'
    | 'onResponderTerminationRequest'
  > & { onKeyDown: (event: KeyboardEvent<HTMLElement>) => void };
}
