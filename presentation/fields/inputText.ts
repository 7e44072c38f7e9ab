import type { TextStyle } from 'react-native';
import { field } from '../tokens/field';
import { fontRN } from '../tokens/type';
import { usePresentation } from '../usePresentation';

/** The text of every value that stands in a field. */
export const INPUT_METRICS: TextStyle = {
  fontFamily: fontRN.sansRegular,
  fontSize: field.textSize,
  paddingLeft: 0,
  paddingRight: 0,
  includeFontPadding: false,
};

/** A text input that fills its frame. */
export const inputStyle: TextStyle = {
  ...INPUT_METRICS,
  flex: 1,
  minWidth: 0,
  alignSelf: 'stretch',
  paddingVertical: 0,
  color: field.color.text,
  // The frame shows the focus.
  outlineStyle: 'solid',
  outlineWidth: 0,
};

export function useInputColours() {
  const { tint } = usePresentation();
  const caret = tint(field.color.borderFocus);
  return {
    placeholderTextColor: tint(field.color.placeholder),
    cursorColor: caret,
    selectionHandleColor: caret,
    // The selected text lies on it, so it is a fill.
    selectionColor: tint(field.color.ring, 'background'),
  };
}
