import { Text } from 'react-native';
import { settingsStyles } from '@/presentation/settings/settingsStyles';
import { usePresentation } from '@/presentation/usePresentation';

/** The figure at the end of a row. */
export function Count({ children }: { children: string | number }) {
  const { paint } = usePresentation();
  return <Text style={paint(settingsStyles.count)}>{children}</Text>;
}
