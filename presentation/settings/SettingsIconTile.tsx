import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { color } from '../tokens/colours';
import { radius, space } from '../tokens/sizes';
import { usePresentation } from '../usePresentation';

type SettingsIconTileProps = { children: ReactNode; style?: StyleProp<ViewStyle> };

/** The square at the start of a row that holds its icon or image. */
export function SettingsIconTile({ children, style }: SettingsIconTileProps) {
  const { paint } = usePresentation();
  return <View style={paint([styles.tile, style])}>{children}</View>;
}

const styles = StyleSheet.create({
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    width: space[10],
    height: space[10],
    borderRadius: radius.lg,
    backgroundColor: color.surfacePage,
  },
});
