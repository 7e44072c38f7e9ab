/*
 * Shows the chosen option in a field and opens a sheet with one row per option. The parent owns
 * the value: a press on a row reports the new one through `onChange`, and the field changes when
 * the parent passes it back. The only state held here is whether the sheet is open, which also
 * drives the field's focus look, the turned icon and the expanded state for screen readers. Both
 * the caption and the field open the sheet.
 */
import { useState } from 'react';
import { Keyboard, ScrollView, StyleSheet, Text, View } from 'react-native';
import { PressTarget } from '@/platform/views/pressTarget';
import { FieldLabel } from '../fields/FieldLabel';
import { FieldMessage } from '../fields/FieldMessage';
import { FieldShell } from '../fields/FieldShell';
import { INPUT_METRICS } from '../fields/inputText';
import { Sheet } from '../sheet/Sheet';
import { TurningIcon } from '../TurningIcon';
import { color } from '../tokens/colours';
import { field } from '../tokens/field';
import { space } from '../tokens/sizes';
import { usePresentation } from '../usePresentation';
import { type DropdownOption, DropdownRow } from './DropdownRow';

/**
 * An upper limit, not a fixed height: a short list takes less room, and a longer one scrolls
 * inside the sheet.
 */
const LIST_HEIGHT = space[24] * 4;

export type DropdownProps = {
  label: string;
  /**
   * Matched against the options' values. If it is left out or matches none, the field shows the
   * placeholder and no row is marked.
   */
  value?: string;
  /** The label of the chosen one stands in the field as given. */
  options: readonly DropdownOption[];
  /**
   * Called on each accepted press of a row, even of the one already chosen. Dismissing the sheet
   * does not call it.
   */
  onChange: (value: string) => void;
  /** Shown as it is, without a translation. */
  placeholder?: string;
  /** The title of the sheet, where it says more than the label. */
  title?: string;
  /**
   * Takes the place of the hint in what the screen reader says. An empty text counts as no error.
   */
  error?: string;
  hint?: string;
  /**
   * Affects the caption and the spoken name. It adds no row for clearing the choice, so an empty
   * option has to come from `options`.
   */
  optional?: boolean;
  disabled?: boolean;
};

/** A field whose value is chosen from a short list in a sheet. */
export function Dropdown({
  label,
  value,
  options,
  onChange,
  placeholder = 'Select an option',
  title = label,
  error,
  hint,
  optional = false,
  disabled = false,
}: DropdownProps) {
  const { paint, text, format } = usePresentation();
  const [open, setOpen] = useState(false);
  // Takes the first match. Rows are compared with this object and not by value, so of two separate
  // options with the same value only the first would be marked.
  const chosen = options.find((option) => option.value === value);
  const shown = chosen?.label ?? placeholder;
  const name = text(label);

  // Does not look at `disabled` itself. The caption and the press target get that prop and have to
  // hold back the press, so another caller would need its own check.
  function show() {
    // A text field elsewhere on the screen may still have the keyboard up, which would take room
    // from the sheet.
    Keyboard.dismiss();
    setOpen(true);
  }

  return (
    <View>
      <FieldLabel label={label} optional={optional} disabled={disabled} onPress={show} />
      <PressTarget
        role="button"
        aria-label={optional ? format('{0}, optional', [name]) : name}
        aria-valuetext={shown}
        aria-expanded={open}
        aria-disabled={disabled}
        accessibilityHint={text(error || hint)}
        disabled={disabled}
        onPress={show}
        style={styles.target}
      >
        <FieldShell focused={open} error={Boolean(error)} disabled={disabled}>
          <Text
            numberOfLines={2}
            style={paint([
              styles.value,
              disabled && styles.disabled,
              !chosen && styles.placeholder,
            ])}
          >
            {shown}
          </Text>
          <TurningIcon name="select" color={color.textSecondary} turned={open} />
        </FieldShell>
      </PressTarget>
      <FieldMessage error={error} hint={hint} />

      <Sheet
        visible={open}
        onDismiss={() => setOpen(false)}
        title={title}
        closeLabel={`Close ${title}`}
      >
        <ScrollView
          role="radiogroup"
          aria-label={text(title)}
          showsVerticalScrollIndicator={false}
          style={styles.list}
          contentContainerStyle={styles.rows}
        >
          {options.map((option) => (
            <DropdownRow
              key={option.value}
              option={option}
              selected={option === chosen}
              pill={options.every((other) => !other.hint)}
              onPress={() => {
                // Reports first and then closes. The sheet closes whether or not the parent
                // accepts the value.
                onChange(option.value);
                setOpen(false);
              }}
            />
          ))}
        </ScrollView>
      </Sheet>
    </View>
  );
}

/**
 * In the field's text the later style wins: value, then disabled, then placeholder. A disabled
 * field with nothing chosen therefore has the placeholder's colour, not the disabled one.
 */
const styles = StyleSheet.create({
  target: { borderRadius: field.radius },
  value: { ...INPUT_METRICS, flex: 1, color: field.color.text },
  disabled: { color: field.color.textDisabled },
  placeholder: { color: field.color.placeholder },
  list: { maxHeight: LIST_HEIGHT, marginTop: space[1] },
  rows: { gap: space[1], paddingHorizontal: space[5], paddingBottom: space[2] },
});
