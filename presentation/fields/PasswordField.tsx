import { useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, type TextInput } from 'react-native';
import { Icon } from '../Icon';
import { PressGlyph } from '../PressSurface';
import { color } from '../tokens/colours';
import { usePresentation } from '../usePresentation';
import { Field, type FieldProps } from './Field';

/** A field that hides what is typed until its eye is pressed. */
export function PasswordField({ ref, onSelectionChange, ...field }: FieldProps) {
  const { text } = usePresentation();
  const [visible, setVisible] = useState(false);
  const textInput = useRef<TextInput>(null);
  useImperativeHandle(ref, () => textInput.current as TextInput);
  const selection = useRef<{ start: number; end: number }>(null);
  const restoring = useRef(false);

  useLayoutEffect(() => {
    if (!restoring.current) return;
    restoring.current = false;
    if (!selection.current) return;
    const { start, end } = selection.current;
    // Android moves the caret when the text is hidden or shown. Browsers keep it by themselves.
    textInput.current?.setSelection?.(start, end);
  });

  return (
    <Field
      {...field}
      ref={textInput}
      secureTextEntry={!visible}
      autoCapitalize="none"
      autoCorrect={false}
      onSelectionChange={(event) => {
        selection.current = event.nativeEvent.selection;
        onSelectionChange?.(event);
      }}
      trailing={
        <PressGlyph
          role="button"
          aria-label={visible ? 'Hide Password' : 'Show Password'}
          // Tells the eyes of a page apart.
          accessibilityHint={text(field.label)}
          hitSlop={12}
          disabled={field.disabled}
          onPress={() => {
            restoring.current = true;
            setVisible(!visible);
          }}
          style={styles.toggle}
        >
          <Icon
            name={visible ? 'password-hide' : 'password-show'}
            size={22}
            color={color.textSecondary}
          />
        </PressGlyph>
      }
    />
  );
}

const styles = StyleSheet.create({ toggle: { alignSelf: 'center' } });
