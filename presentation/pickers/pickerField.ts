import { StyleSheet } from 'react-native';
import { field } from '../tokens/field';
import { space } from '../tokens/sizes';

/** What the fields that open a picker have in common. */
export const pickerField = StyleSheet.create({
  shell: { paddingHorizontal: 0 },
  opener: { flex: 1 },
  face: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[2],
    minHeight: field.height - 2 * field.borderWidth,
    paddingHorizontal: field.paddingX,
  },
  placeholder: { color: field.color.placeholder },
  disabled: { color: field.color.textDisabled },
});
