import { type KeyboardEvent, type PointerEvent, useImperativeHandle, useRef } from 'react';
import {
  type AccessibilityActionEvent,
  StyleSheet,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import usePressEvents from 'react-native-web/dist/modules/usePressEvents';
import { moveAmongChoices } from '../choiceKeys';
import type * as Types from './pressTarget.types';

/** What the browser's own views know beyond the phone's. */
type WebViewProps = Omit<ViewProps, 'onPointerEnter' | 'onPointerLeave'> & {
  'aria-pressed'?: boolean;
  tabIndex?: 0 | -1;
  dataSet?: Record<string, string>;
  onKeyDown?: (event: KeyboardEvent<HTMLElement>) => void;
  onPointerEnter?: (event: PointerEvent) => void;
  onPointerLeave?: (event: PointerEvent) => void;
};

const WebView = View as React.ComponentType<WebViewProps & { ref?: React.Ref<View> }>;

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

/**
 * React Native Web's own Pressable draws itself anew for each touch, hover and focus: some thirty
 * milliseconds on a phone before a press is answered. Here the browser shows them.
 */
export const PressTarget: Types.PressTarget = ({
  ref,
  rippleColour,
  pressDelayMs,
  placeholder,
  disabled,
  onActivate,
  onPress,
  onPressIn,
  onPressOut,
  onLongPress,
  delayLongPress,
  onHoverIn,
  onHoverOut,
  children,
  style,
  ...props
}) => {
  const { role, 'aria-selected': selected } = props;
  const { 'aria-label': label, 'aria-valuetext': value } = props;
  const target = useRef<View>(null);
  useImperativeHandle(ref, () => target.current as View, []);

  const press = usePressEvents(target, {
    disabled,
    delayPressStart: pressDelayMs,
    delayLongPress,
    onPress: onActivate
      ? ({ nativeEvent }) => {
          // Browsers count a pointer's clicks there. Keys arrive as the browser's own event.
          const clicks = (nativeEvent as unknown as UIEvent | undefined)?.detail ?? 0;
          if (clicks === 0) onActivate();
        }
      : onPress,
    onPressStart: onPressIn,
    onPressEnd: onPressOut,
    onLongPress,
    onPressChange: (isPressed) => {
      if (rippleColour) showRipple(target.current, isPressed, rippleColour);
    },
  });

  return (
    <WebView
      {...props}
      {...press}
      ref={target}
      dataSet={TARGET}
      tabIndex={disabled ? -1 : 0}
      aria-disabled={disabled ?? undefined}
      // Browsers know no selected buttons, only pressed ones, and radios are checked.
      aria-selected={role === 'button' || role === 'radio' ? undefined : selected}
      aria-pressed={role === 'button' ? selected : undefined}
      // Nor do their buttons have values: the label tells them.
      aria-label={
        label &&
        [label, !label.includes(value ?? '') && value, placeholder].filter(Boolean).join(', ')
      }
      aria-valuetext={undefined}
      onPointerEnter={onHoverIn ? byMouse(onHoverIn) : undefined}
      onPointerLeave={onHoverOut ? byMouse(onHoverOut) : undefined}
      onKeyDown={(event) => {
        press.onKeyDown(event);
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
      style={[disabled ? styles.disabled : styles.enabled, styles.target, style]}
    >
      {children}
    </WebView>
  );
};

type Hover = NonNullable<Types.PressTargetProps['onHoverIn']>;

/** Passes on only what a mouse does: fingers touch, they don't hover. */
const byMouse = (tell: Hover) => (event: PointerEvent) => {
  if (event.pointerType !== 'touch') tell(event as unknown as Parameters<Hover>[0]);
};

function showRipple(target: View | null, isPressed: boolean, colour: string) {
  const element = target as unknown as HTMLElement | null;
  element?.style.setProperty('--ripple', colour);
  element?.setAttribute('data-pressed', String(isPressed));
}

/** The ripple is part of the target's own box: of dozens on a page, a few are ever pressed. */
const RIPPLE = `
  [data-pressed]::after {
    content: '';
    position: absolute;
    inset: 0;
    pointer-events: none;
    background: var(--ripple);
    transition: opacity 120ms;
  }
  [data-pressed=false]::after { opacity: 0; }
`;
/**
 * Browsers draw the mark of the keyboard's focus beneath what has a place of its own in the target, such
 * as the ground of a chip. So it is drawn once more above, with a second line for grounds of its colour.
 */
const TARGET = { target: 'press' };
const FOCUS = `
  [data-target=press]:focus-visible::before {
    content: '';
    position: absolute;
    z-index: 1;
    inset: 0;
    border-radius: inherit;
    outline: -webkit-focus-ring-color auto 1px;
    outline-offset: -2px;
    box-shadow: inset 0 0 0 5px Canvas;
    pointer-events: none;
  }
`;
const looks = document.createElement('style');
looks.textContent = RIPPLE + FOCUS;
document.head.append(looks);

const styles = StyleSheet.create({
  enabled: { cursor: 'pointer', touchAction: 'manipulation' } as ViewStyle,
  disabled: { pointerEvents: 'box-none' },
  // Surfaces clip their content, and would clip the mark of the keyboard's focus with it.
  target: { outlineOffset: -2 },
});
