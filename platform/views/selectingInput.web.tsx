import { TextInput } from 'react-native';
import type * as Types from './selectingInput.types';

/**
 * React Native's browser views select the text a moment after the focus. What was typed by then would
 * be replaced by the next key.
 */
export const SelectingInput: Types.SelectingInput = ({ onFocus, ...input }) => (
  <TextInput
    {...input}
    onFocus={(event) => {
      const field = event.target as unknown as HTMLInputElement;
      const before = field.value;
      field.select();
      // A tap places the caret only after it has given the focus.
      setTimeout(() => {
        if (field === document.activeElement && field.value === before) field.select();
      });
      onFocus?.(event);
    }}
  />
);
