import { View, type ViewProps } from 'react-native';

type FigureProps = Omit<ViewProps, 'accessible' | 'aria-label'> & {
  /** What a screen reader says in place of the texts and pictures inside. Translated. */
  label: string;
};

/** Texts and pictures that a screen reader reads as one: a count with its name, a bar, a card. */
export function Figure({ label, role = 'img', ...view }: FigureProps) {
  return <View {...view} accessible role={role} aria-label={label} />;
}
