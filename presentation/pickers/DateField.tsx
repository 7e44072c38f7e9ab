import { useState } from 'react';
import { Keyboard, StyleSheet, Text, View } from 'react-native';
import { ageInYears } from '@/domain/people/birthDates';
import { isoToUsDate, usDateToIso } from '@/domain/schedule/calendarDates';
import { calendarDay } from '@/domain/schedule/dateKeys';
import { FieldLabel } from '../fields/FieldLabel';
import { FieldMessage } from '../fields/FieldMessage';
import { FieldShell } from '../fields/FieldShell';
import { Icon } from '../Icon';
import { PressSurface } from '../PressSurface';
import { color } from '../tokens/colours';
import { field } from '../tokens/field';
import { layout, radius, space } from '../tokens/sizes';
import { fontRN } from '../tokens/type';
import { usePresentation } from '../usePresentation';
import { useUnhurried } from '../useUnhurried';
import { DatePicker } from './DatePicker';
import { pickerField } from './pickerField';

type DateFieldProps = {
  /** An English text to translate, as the error and the hint. */
  label: string;
  /** The date as "MM/DD/YYYY", or the empty text. */
  value: string;
  onChangeText: (value: string) => void;
  /** Also lets the date be cleared. */
  optional?: boolean;
  disabled?: boolean;
  /** Tells the age that a birth date gives. */
  showAge?: boolean;
  error?: string;
  hint?: string;
  /** Runs after each closing of the wheels and each clearing. */
  onBlur?: () => void;
  /** The first and the last date on offer, as keys. Without them it is 1900 until today. */
  minDate?: string;
  maxDate?: string;
  /** Where the wheels start while the field holds no date. */
  defaultDate?: string;
};

/** A field whose date is chosen on wheels, never typed. */
export function DateField({
  label,
  value,
  onChangeText,
  optional = false,
  disabled = false,
  showAge = false,
  error,
  hint,
  onBlur,
  defaultDate,
  ...range
}: DateFieldProps) {
  const { paint, text, format } = usePresentation();
  const [expanded, setExpanded] = useState(false);
  // The button that clears the date leaves the field beneath the finger.
  const unhurried = useUnhurried();
  const date = usDateToIso(value);
  const age = showAge && date ? ageText(date) : undefined;
  const message = [age, hint]
    .filter(Boolean)
    .map((line) => text(line))
    .join(' · ');
  const name = optional ? format('{0}, optional', [text(label)]) : text(label);
  const iconColour = disabled ? color.textDisabled : color.textSecondary;

  function open() {
    Keyboard.dismiss();
    setExpanded(true);
  }

  function close() {
    setExpanded(false);
    onBlur?.();
  }

  return (
    <View>
      <View style={styles.column}>
        <FieldLabel label={label} optional={optional} disabled={disabled} onPress={open} />
        <FieldShell
          focused={expanded}
          error={Boolean(error)}
          disabled={disabled}
          style={pickerField.shell}
        >
          <PressSurface
            role="button"
            aria-label={`${name}, ${value || text('not set')}`}
            placeholder={value ? undefined : text('MM/DD/YYYY')}
            accessibilityHint={text(error || message || 'Opens the date picker')}
            aria-disabled={disabled}
            aria-expanded={expanded}
            disabled={disabled}
            onPress={unhurried(open)}
            radius={field.radius}
            containerStyle={pickerField.opener}
            faceStyle={pickerField.face}
          >
            <Text
              style={paint([
                styles.date,
                !value && pickerField.placeholder,
                disabled && pickerField.disabled,
              ])}
            >
              {value || text('MM/DD/YYYY')}
            </Text>
            {!(optional && value) && <Icon name="date" color={iconColour} />}
          </PressSurface>
          {optional && value !== '' && (
            <PressSurface
              role="button"
              aria-label={format('Remove {0}', [text(label)])}
              accessibilityHint={text('Clears the selected date')}
              disabled={disabled}
              onPress={unhurried(() => {
                onChangeText('');
                onBlur?.();
              })}
              radius={radius.pill}
              containerStyle={styles.clear}
              faceStyle={styles.clearFace}
            >
              <Icon name="close" color={iconColour} />
            </PressSurface>
          )}
        </FieldShell>
      </View>
      <FieldMessage error={error} hint={message} />

      <DatePicker
        {...range}
        visible={expanded}
        title={label}
        value={date ?? defaultDate ?? null}
        onDismiss={close}
        onSelect={(chosen) => {
          onChangeText(isoToUsDate(chosen));
          close();
        }}
      />
    </View>
  );
}

function ageText(birthDate: string): string | undefined {
  const age = ageInYears(birthDate, calendarDay());
  if (age === null) return undefined;
  return age === 0 ? 'Under 1 year old' : `${age} ${age === 1 ? 'year' : 'years'} old`;
}

const styles = StyleSheet.create({
  column: { gap: field.labelGap },
  date: {
    flex: 1,
    fontFamily: fontRN.sansRegular,
    fontSize: field.textSize,
    fontVariant: ['tabular-nums'],
    color: field.color.text,
  },
  clear: { marginRight: space[1] },
  clearFace: {
    alignItems: 'center',
    justifyContent: 'center',
    width: layout.touchTarget,
    height: layout.touchTarget,
  },
});
