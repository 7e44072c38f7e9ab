import { type KeyboardEvent, useState } from 'react';
import {
  type AccessibilityActionEvent,
  Pressable,
  type PressableProps,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { moveAmongChoices } from './choiceKeys';
import type * as Types from './pressTarget.types';

/** What the browser's own Pressable knows beyond the phone's. */
type WebPressableProps = PressableProps & {
  delayPressIn?: number;
  'aria-pressed'?: PressableProps['aria-selected'];
  onKeyDown?: (event: KeyboardEvent<HTMLElement>) => void;
};

const WebPressable = Pressable as React.ComponentType<WebPressableProps>;

/** The keys that press a control of this role, where the browser build doesn't see to it. */
const KEYS: Record<string, string[]> = {
  link: ['Enter'],
  radio: [' '],
  checkbox: [' '],
  switch: [' '],
  tab: [' '],
  option: [' '],
};

/** The keys that open the menu of what has the focus. */
const isMenuKey = ({ key, shiftKey }: KeyboardEvent) =>
  key === 'ContextMenu' || (key === 'F10' && shiftKey);

export const PressTarget: Types.PressTarget = ({
  rippleColour,
  pressDelayMs,
  placeholder,
  onActivate,
  onPress,
  children,
  style,
  ...props
}) => {
  const { role, disabled, 'aria-selected': selected } = props;
  const { 'aria-label': label, 'aria-valuetext': value } = props;
  // Browsers know no selected buttons, only pressed ones, and radios are checked.
  const state = {
    'aria-selected': role === 'button' || role === 'radio' ? undefined : selected,
    'aria-pressed': role === 'button' ? selected : undefined,
    // Nor do their buttons have values: the label tells them.
    'aria-label':
      label &&
      [label, !label.includes(value ?? '') && value, placeholder].filter(Boolean).join(', '),
    'aria-valuetext': undefined,
  };

  return (
    <WebPressable
      {...props}
      {...state}
      delayPressIn={pressDelayMs}
      onPress={
        onActivate
          ? ({ nativeEvent }) => {
              // Browsers count a pointer's clicks there. Keys arrive as the browser's own event.
              const clicks = (nativeEvent as unknown as UIEvent | undefined)?.detail ?? 0;
              if (clicks === 0) onActivate();
            }
          : onPress
      }
      onKeyDown={(event) => {
        if (disabled || event.target !== event.currentTarget) return;
        if (role === 'radio') moveAmongChoices(event);
        // What a phone's screen reader offers as an action, a keyboard has no other way to.
        const [action] = props.accessibilityActions ?? [];
        if (action && isMenuKey(event)) {
          event.preventDefault();
          const nativeEvent = { actionName: action.name };
          props.onAccessibilityAction?.({ nativeEvent } as AccessibilityActionEvent);
        }
        if (!role || !KEYS[role]?.includes(event.key)) return;
        event.preventDefault();
        event.currentTarget.click();
      }}
      style={[styles.target, style]}
    >
      {({ pressed }) => (
        <>
          {children}
          {rippleColour && <Ripple colour={rippleColour} pressed={pressed} />}
        </>
      )}
    </WebPressable>
  );
};

/** Drawn from the first press on: a page has dozens of targets, of which a few are ever pressed. */
function Ripple({ colour, pressed }: { colour: string; pressed: boolean }) {
  const [wasPressed, setWasPressed] = useState(false);
  if (pressed && !wasPressed) setWasPressed(true);
  if (!wasPressed) return null;
  return (
    <View
      style={[
        StyleSheet.absoluteFill,
        styles.ripple,
        { backgroundColor: colour, opacity: pressed ? 1 : 0 },
      ]}
    />
  );
}

const styles = StyleSheet.create({
  // Surfaces clip their content, and would clip the mark of the keyboard's focus with it.
  target: { outlineOffset: -2 },
  ripple: {
    pointerEvents: 'none',
    transitionProperty: 'opacity',
    transitionDuration: '120ms',
  } as ViewStyle,
});
