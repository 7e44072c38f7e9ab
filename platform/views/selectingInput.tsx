import { TextInput } from 'react-native';
import type * as Types from './selectingInput.types';

export const SelectingInput: Types.SelectingInput = (input) => (
  <TextInput selectTextOnFocus {...input} />
);
