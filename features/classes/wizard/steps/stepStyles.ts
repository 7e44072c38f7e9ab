import { StyleSheet } from 'react-native';
import { space } from '@/presentation/tokens/sizes';

/** How the choices of a step are arranged. */
export const stepStyles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: space[2] },
  cards: { gap: space[2] },
});
