import { useState } from 'react';
import { TextInput } from 'react-native';
import type * as Types from './selectingInput.types';

/**
 * Android selects the text a second time when the focused field is laid out anew, and the next key
 * replaces what was typed by then. So a field that has the focus doesn't ask for it any more.
 */
export const SelectingInput: Types.SelectingInput = ({ onFocus, onBlur, ...input }) => {
  const [isFocused, setFocused] = useState(false);
  return (
    <TextInput
      {...input}
      selectTextOnFocus={!isFocused}
      onFocus={(event) => {
        setFocused(true);
        onFocus?.(event);
      }}
      onBlur={(event) => {
        setFocused(false);
        onBlur?.(event);
      }}
    />
  );
};
