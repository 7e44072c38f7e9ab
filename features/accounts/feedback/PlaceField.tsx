import { useState } from 'react';
import { Keyboard, StyleSheet, Text, View } from 'react-native';
import { PressTarget } from '@/platform/views/pressTarget';
import { FieldLabel } from '@/presentation/fields/FieldLabel';
import { FieldMessage } from '@/presentation/fields/FieldMessage';
import { FieldShell } from '@/presentation/fields/FieldShell';
import { INPUT_METRICS } from '@/presentation/fields/inputText';
import { Icon } from '@/presentation/Icon';
import { ChoiceSheet } from '@/presentation/sheet/ChoiceSheet';
import { color } from '@/presentation/tokens/colours';
import { field } from '@/presentation/tokens/field';
import { usePresentation } from '@/presentation/usePresentation';

export const PLACES = [
  { value: 'classes', label: 'My Classes', icon: 'classes' },
  { value: 'attendance', label: 'Attendance', icon: 'attendance' },
  { value: 'grades', label: 'Grades', icon: 'grades' },
  { value: 'reports', label: 'Reports', icon: 'reports' },
  { value: 'sync', label: 'Sync', icon: 'sync' },
  { value: 'account', label: 'Sign In or Account', icon: 'teacher' },
  { value: 'elsewhere', label: 'Somewhere else', icon: 'help' },
] as const;

export type Place = (typeof PLACES)[number];

type PlaceFieldProps = { place?: Place; onChange: (place?: Place) => void };

/** Where in the app it happened, if the teacher wants to tell. */
export function PlaceField({ place, onChange }: PlaceFieldProps) {
  const { paint, text, format } = usePresentation();
  const [isOpen, setOpen] = useState(false);

  function open() {
    Keyboard.dismiss();
    setOpen(true);
  }

  return (
    <View>
      <FieldLabel label="Where It Happened" optional onPress={open} />
      <PressTarget
        role="button"
        aria-label={format('Where it happened, optional. {0}', [text(place?.label ?? 'Not set')])}
        aria-expanded={isOpen}
        onPress={open}
        style={styles.target}
      >
        <FieldShell focused={isOpen}>
          <Text numberOfLines={1} style={paint([styles.value, !place && styles.placeholder])}>
            {text(place?.label ?? 'Select a screen')}
          </Text>
          <Icon name="forward" size="sm" color={color.textSecondary} />
        </FieldShell>
      </PressTarget>
      <FieldMessage hint="Helps us find the problem faster." />
      <ChoiceSheet
        visible={isOpen}
        onDismiss={() => setOpen(false)}
        title="Where It Happened"
        options={PLACES}
        selected={place?.value}
        onSelect={(chosen) => onChange(PLACES.find(({ value }) => value === chosen))}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  target: { borderRadius: field.radius },
  value: { ...INPUT_METRICS, flex: 1, color: field.color.text },
  placeholder: { color: field.color.placeholder },
});
