import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { FittingText } from '@/platform/views/fittingText';
import { FieldLabel } from '../fields/FieldLabel';
import { FieldShell } from '../fields/FieldShell';
import { INPUT_METRICS } from '../fields/inputText';
import { Icon } from '../Icon';
import { PressSurface } from '../PressSurface';
import { color } from '../tokens/colours';
import { field } from '../tokens/field';
import { fontRN } from '../tokens/type';
import { usePresentation } from '../usePresentation';
import { pickerField } from './pickerField';
import { TimeListSheet } from './TimeListSheet';
import { displayTime, parseTime } from './timeValues';

type TimeSelectProps = {
  /** An English text, translated when it is drawn. */
  label: string;
  /** Shown as it is, without a translation. */
  placeholder: string;
  /** A time like "09:30", or the empty text. */
  value: string;
  onChange: (time: string) => void;
  /** Only later times are on offer. The empty text stands for a start not chosen yet. */
  after?: string;
  invalid?: boolean;
  disabled?: boolean;
};

/** A field whose time of day is chosen on wheels. */
export function TimeSelect({
  label,
  placeholder,
  value,
  onChange,
  after,
  invalid = false,
  disabled = false,
}: TimeSelectProps) {
  const { paint, text, format } = usePresentation();
  const [open, setOpen] = useState(false);
  const hasTime = parseTime(value) !== null;
  const iconColour = open ? color.textBrand : color.textSecondary;

  function show() {
    Keyboard.dismiss();
    setOpen(true);
  }

  return (
    <View>
      <FieldLabel label={label} disabled={disabled} onPress={show} />
      <FieldShell focused={open} error={invalid} disabled={disabled} style={pickerField.shell}>
        <PressSurface
          role="button"
          aria-label={format('{0}, required', [text(label)])}
          aria-valuetext={hasTime ? displayTime(value) : text('Not set')}
          placeholder={hasTime ? undefined : placeholder}
          accessibilityHint={text(
            after === '' ? 'Choose a start time first' : 'Opens the time picker',
          )}
          aria-disabled={disabled}
          aria-expanded={open}
          disabled={disabled}
          onPress={show}
          radius={field.radius}
          containerStyle={pickerField.opener}
          faceStyle={pickerField.face}
        >
          <FittingText
            leastScale={0.9}
            style={paint([
              styles.time,
              disabled && pickerField.disabled,
              !hasTime && pickerField.placeholder,
            ])}
          >
            {hasTime ? displayTime(value) : placeholder}
          </FittingText>
          <Icon name="clock" color={disabled ? color.textDisabled : iconColour} />
        </PressSurface>
      </FieldShell>

      <TimeListSheet
        visible={open}
        title={label}
        value={value}
        after={after}
        onSelect={onChange}
        onDismiss={() => setOpen(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  time: {
    ...INPUT_METRICS,
    flex: 1,
    fontFamily: fontRN.sansSemibold,
    fontVariant: ['tabular-nums'],
    color: field.color.text,
  },
});
