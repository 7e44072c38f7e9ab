import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FieldLabel } from '@/presentation/fields/FieldLabel';
import { FieldMessage } from '@/presentation/fields/FieldMessage';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

type FieldGroupProps = {
  /** An English text to translate, as error and hint. */
  label: string;
  optional?: boolean;
  disabled?: boolean;
  error?: string;
  hint?: string;
  /** Stands at the end of the label's line. */
  trailing?: ReactNode;
  children: ReactNode;
};

/** Gives pickers, chips and cards the label and the message that a field has. */
export function FieldGroup({
  label,
  optional = false,
  disabled,
  error,
  hint,
  trailing,
  children,
}: FieldGroupProps) {
  const { text, format } = usePresentation();
  return (
    <View>
      <View style={styles.top}>
        <View
          accessible
          role="group"
          aria-label={optional ? format('{0}, optional', [text(label)]) : text(label)}
          style={styles.label}
        >
          <FieldLabel label={label} optional={optional} disabled={disabled} />
        </View>
        {trailing}
      </View>
      {children}
      <FieldMessage error={error} hint={hint} />
    </View>
  );
}

const styles = StyleSheet.create({
  top: { flexDirection: 'row', alignItems: 'baseline', gap: space[3] },
  label: { flex: 1 },
});
