import { NavigationContext } from 'expo-router/react-navigation';
import { useContext, useSyncExternalStore } from 'react';

type ScreenFocus = {
  isFocused: () => boolean;
  /** Tells each time the screen comes to the front or leaves it. */
  subscribe: (listener: (focused: boolean) => void) => () => void;
};

/** Whether the screen around this component is in front. Outside of any screen, it always is. */
export function useScreenFocus(): ScreenFocus {
  const navigation = useContext(NavigationContext);
  return {
    isFocused: () => navigation?.isFocused() ?? true,
    subscribe: (listener) => {
      const stopFocus = navigation?.addListener('focus', () => listener(true));
      const stopBlur = navigation?.addListener('blur', () => listener(false));
      return () => {
        stopFocus?.();
        stopBlur?.();
      };
    },
  };
}

/** Whether the screen is in front, for a component that draws something else when that changes. */
export function useIsScreenFocused(): boolean {
  const focus = useScreenFocus();
  return useSyncExternalStore(focus.subscribe, focus.isFocused);
}
