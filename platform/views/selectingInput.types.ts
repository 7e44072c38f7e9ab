import type { ComponentType, Ref } from 'react';
import type { TextInput, TextInputProps } from 'react-native';

/** A text input whose text is selected as it takes the focus, so that typing replaces it. */
export type SelectingInput = ComponentType<TextInputProps & { ref?: Ref<TextInput> }>;
