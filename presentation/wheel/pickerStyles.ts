import { StyleSheet } from 'react-native';
import { color } from '../tokens/colours';
import { layout, radius, space } from '../tokens/sizes';
import { fontRN, fontSize, typeface } from '../tokens/type';

/** The body of a sheet with wheels. */
export const pickerStyles = StyleSheet.create({
  content: { gap: space[5] },
  summary: { alignItems: 'center', gap: space[1] },
  chosen: {
    ...typeface('displaySemibold', 'xl', 'display'),
    color: color.textPrimary,
    textAlign: 'center',
  },
  hint: {
    fontFamily: fontRN.sansRegular,
    fontSize: fontSize.sm,
    color: color.textSecondary,
    textAlign: 'center',
  },
  columns: { flexDirection: 'row', gap: space[2] },
  column: { flex: 1, minWidth: 0 },
  columnLabel: {
    marginBottom: space[2],
    fontFamily: fontRN.sansSemibold,
    fontSize: fontSize.sm,
    color: color.textSecondary,
    textAlign: 'center',
  },
  wheel: { overflow: 'hidden', backgroundColor: color.surfaceCard },
  wheelFade: { position: 'absolute', left: 0, right: 0, pointerEvents: 'none' },
  selection: {
    position: 'absolute',
    left: 0,
    right: 0,
    borderRadius: radius.lg,
    backgroundColor: color.surfaceSecondaryButton,
    pointerEvents: 'none',
  },
  wheelRow: { alignItems: 'center', justifyContent: 'center', minHeight: layout.touchTarget },
  wheelText: {
    ...typeface('sansSemibold', 'xl', 'display'),
    color: color.textPrimary,
    fontVariant: ['tabular-nums'],
    textAlign: 'center',
  },
});
