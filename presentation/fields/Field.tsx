import {
  type ReactNode,
  type Ref,
  type RefObject,
  useId,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import { Icon } from '../Icon';
import { color } from '../tokens/colours';
import { field } from '../tokens/field';
import { space } from '../tokens/sizes';
import { usePresentation } from '../usePresentation';
import { FieldLabel } from './FieldLabel';
import { FieldMessage } from './FieldMessage';
import { FieldShell } from './FieldShell';
import { useFieldAppearance } from './fieldAppearance';
import { MASKS } from './inputMasks';
import { inputStyle, useInputColours } from './inputText';

export type FieldProps = Omit<TextInputProps, 'value' | 'onChangeText' | 'style' | 'readOnly'> & {
  ref?: Ref<TextInput>;
  /** An English text to translate, as the error and the hint. */
  label: string;
  value: string;
  onChangeText: (value: string) => void;
  /** Shows while the field holds the value that it was given for. */
  error?: string;
  hint?: string;
  optional?: boolean;
  /** False for a field that may stay empty without being called optional. */
  required?: boolean;
  readOnly?: boolean;
  disabled?: boolean;
  mask?: keyof typeof MASKS;
  /** Stands after the text, inside the frame. */
  trailing?: ReactNode;
  /** The field that the keyboard's return key leads to. */
  next?: RefObject<TextInput | null>;
  /** Stands at the far end of the label's row. */
  labelAccessory?: ReactNode;
};

/** A text field with its label, its frame and its message. */
export function Field({
  ref,
  label,
  value,
  onChangeText,
  error,
  hint,
  optional = false,
  required = !optional,
  readOnly = false,
  disabled = false,
  mask,
  trailing,
  next,
  labelAccessory,
  multiline = false,
  placeholder,
  editable = true,
  onFocus,
  onBlur,
  onSubmitEditing,
  ...input
}: FieldProps) {
  const { paint, text, format } = usePresentation();
  const colours = useInputColours();
  const raised = useFieldAppearance() === 'raised';
  const [focused, setFocused] = useState(false);
  const shownError = useErrorOfValue(error, value);
  const messageId = useId();
  const textInput = useRef<TextInput>(null);
  useImperativeHandle(ref, () => textInput.current as TextInput);

  function spokenLabel() {
    const name = text(label);
    if (optional) return format('{0}, optional', [name]);
    return required && !disabled && !readOnly ? format('{0}, required', [name]) : name;
  }

  const masked = mask && MASKS[mask];
  const focus = () => textInput.current?.focus();
  const caption = (
    <FieldLabel label={label} optional={optional} disabled={disabled} onPress={focus} />
  );

  return (
    <View>
      {labelAccessory ? (
        <View style={styles.labelRow}>
          {caption}
          <View style={styles.accessory}>{labelAccessory}</View>
        </View>
      ) : (
        caption
      )}
      <FieldShell
        focused={focused}
        error={shownError !== undefined}
        disabled={disabled}
        readOnly={readOnly}
        multiline={multiline}
      >
        <TextInput
          aria-label={spokenLabel()}
          accessibilityHint={text(shownError ?? hint)}
          aria-disabled={disabled}
          {...describedBy(messageId, shownError)}
          maxLength={masked?.maxLength}
          keyboardType={masked?.keyboard}
          {...colours}
          returnKeyType={next && 'next'}
          submitBehavior={next && 'submit'}
          textAlignVertical={multiline ? 'top' : 'center'}
          {...input}
          ref={textInput}
          multiline={multiline}
          value={masked ? masked.format(value) : value}
          onChangeText={(typed) => onChangeText(masked ? masked.unmask(typed) : typed)}
          placeholder={placeholder ?? masked?.placeholder}
          editable={editable && !disabled && !readOnly}
          onFocus={(event) => {
            setFocused(true);
            onFocus?.(event);
          }}
          onBlur={(event) => {
            setFocused(false);
            onBlur?.(event);
          }}
          onSubmitEditing={(event) => {
            next?.current?.focus();
            onSubmitEditing?.(event);
          }}
          style={paint([
            inputStyle,
            multiline && styles.multiline,
            masked && styles.tabular,
            disabled && styles.disabled,
          ])}
        />
        {trailing}
        {raised && shownError && !trailing && (
          <View aria-hidden style={styles.problem}>
            <Icon name="info" size={22} color={color.dangerText} />
          </View>
        )}
      </FieldShell>
      <FieldMessage id={messageId} error={shownError} hint={hint} />
    </View>
  );
}

/** Ties the message to the field in browsers, which know no hints. */
const describedBy = (messageId: string, error: string | undefined) => ({
  'aria-describedby': messageId,
  'aria-invalid': error !== undefined,
});

/** An error belongs to the value it was raised for, so it hides as soon as the value changes. */
function useErrorOfValue(error: string | undefined, value: string): string | undefined {
  const [raised, setRaised] = useState({ error, value });
  if (raised.error === error) return raised.value === value ? error || undefined : undefined;
  setRaised({ error, value });
  return error || undefined;
}

const styles = StyleSheet.create({
  // Large type puts the accessory on a line of its own.
  labelRow: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: space[2],
  },
  // As high as a finger needs it, on the label's line, without pushing the frame down.
  accessory: {
    flexShrink: 1,
    marginLeft: 'auto',
    marginTop: -space[3],
    marginRight: -space[1],
    marginBottom: field.labelGap - space[3],
  },
  multiline: {
    minHeight: field.height * 2,
    paddingVertical: field.paddingX - field.borderWidth,
  },
  disabled: { color: field.color.textDisabled },
  tabular: { fontVariant: ['tabular-nums'] },
  problem: { alignSelf: 'center' },
});
