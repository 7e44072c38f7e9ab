import { View, type ViewProps } from 'react-native';

type NamedGroupProps = Omit<ViewProps, 'aria-label' | 'collapsable'> & {
  /** Already translated. */
  label: string;
};

/** Controls that belong together, under a name that only a screen reader says. */
export function NamedGroup({ label, role = 'radiogroup', ...view }: NamedGroupProps) {
  // Android leaves out views that only lay out, and the name with them.
  return <View {...view} role={role} aria-label={label} collapsable={false} />;
}
