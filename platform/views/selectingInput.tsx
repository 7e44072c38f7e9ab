import { TextInput, View } from 'react-native';
import type * as Types from './selectingInput.types';

/**
 * Android selects the text a second time when the focused field is laid out anew, and the next key
 * replaces what was typed by then. In a view of its own it stays in place, whatever moves on the page.
 */
export const SelectingInput: Types.SelectingInput = (input) => (
  <View collapsable={false}>
    <TextInput selectTextOnFocus {...input} />
  </View>
);
