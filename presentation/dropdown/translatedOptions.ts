import type { Presentation } from '../usePresentation';
import type { DropdownOption } from './DropdownRow';

type EnglishOption = { value: string; label: string };

/** Options in the teacher's language: a dropdown shows the chosen label as it is given. */
export const translatedOptions = (
  options: readonly EnglishOption[],
  text: Presentation['text'],
): DropdownOption[] =>
  options.map(({ value, label }) => ({ value, label: text(label), nativeLabel: true }));
