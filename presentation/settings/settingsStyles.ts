import { StyleSheet } from 'react-native';
import { color } from '../tokens/colours';
import { layout, space } from '../tokens/sizes';
import { fontRN, fontSize, typeface } from '../tokens/type';

/** What the settings pages have in common. */
export const settingsStyles = StyleSheet.create({
  page: { gap: space[4], paddingTop: space[2], paddingBottom: space[8] },
  stack: { gap: space[3] },
  /** A number at the end of a row. */
  count: {
    fontFamily: fontRN.sansBold,
    fontSize: fontSize.lg,
    fontVariant: ['tabular-nums'],
    color: color.textPrimary,
  },
});

/** What the rows and choices have in common. */
export const rowStyles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[3],
    minHeight: layout.touchTarget,
    padding: space[4],
  },
  texts: { flex: 1, gap: space[1] },
  label: { ...typeface('sansSemibold', 'base', 'normal'), color: color.textPrimary },
  description: { ...typeface('sansRegular', 'sm', 'normal'), color: color.textSecondary },
});
