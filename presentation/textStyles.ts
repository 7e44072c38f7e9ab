import { StyleSheet } from 'react-native';
import { color } from './tokens/colours';
import { fontSize, tracking, typeface } from './tokens/type';

const tightened = (size: keyof typeof fontSize) => ({
  letterSpacing: fontSize[size] * tracking.tight,
});

/** The texts of cards and tiles. Draw them through `paint`, with a colour of your own if need be. */
export const homeType = StyleSheet.create({
  figure: {
    ...typeface('displayBold', '3xl', 'display'),
    ...tightened('3xl'),
    color: color.textPrimary,
    fontVariant: ['tabular-nums'],
  },
  stat: {
    ...typeface('displayBold', 'xl', 'display'),
    color: color.textPrimary,
    fontVariant: ['tabular-nums'],
  },
  className: { ...typeface('displayBold', 'xl', 'display'), ...tightened('xl') },
  section: {
    ...typeface('displayBold', 'lg', 'display'),
    ...tightened('lg'),
    color: color.textPrimary,
  },
  cardTitle: {
    ...typeface('displayBold', 'md', 'display'),
    ...tightened('md'),
    color: color.textPrimary,
  },
  greeting: { ...typeface('displaySemibold', 'base', 'display'), color: color.textPrimary },
  group: { ...typeface('displaySemibold', 'base', 'display'), color: color.textPrimary },
  rowTitle: { ...typeface('sansBold', 'base', 'snug'), color: color.textPrimary },
  control: { ...typeface('sansSemibold', 'base', 'snug'), color: color.textPrimary },
  picker: { ...typeface('sansSemibold', 'sm', 'snug'), color: color.textPrimary },
  quote: { ...typeface('sansRegular', 'sm', 'normal'), color: color.textPrimary },
  quoteNote: { ...typeface('sansRegular', 'xs', 'normal'), color: color.textSecondary },
  quoteAuthor: { ...typeface('sansSemibold', 'xs', 'normal'), color: color.textSecondary },
  detail: typeface('sansRegular', 'base', 'snug'),
  body: { ...typeface('sansRegular', 'sm', 'normal'), color: color.textSecondary },
  bodyStrong: typeface('sansSemibold', 'sm', 'normal'),
  label: { ...typeface('sansRegular', 'sm', 'snug'), color: color.textSecondary },
  link: { ...typeface('sansSemibold', 'sm', 'snug'), color: color.textBrand },
  meta: { ...typeface('sansRegular', 'sm', 'snug'), color: color.textSecondary },
});
