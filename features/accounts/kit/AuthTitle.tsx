import { StyleSheet, Text } from 'react-native';
import { color } from '@/presentation/tokens/colours';
import { fontSize, tracking, typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';

type AuthTitleProps = {
  /** In English or translated. A line break at its end puts the accent on a line of its own. */
  title: string;
  /** Shown as given, in the brand's colour. */
  accent?: string;
  align?: 'left' | 'center';
};

const gapAfter = (title: string) => (title.endsWith('\n') ? '' : ' ');

export function titleLine(title: string, accent?: string): string {
  const whole = accent ? `${title}${gapAfter(title)}${accent}` : title;
  return whole.replace('\n', ' ');
}

/** The large title of the signed-out screens, in two colours. */
export function AuthTitle({ title, accent, align = 'left' }: AuthTitleProps) {
  const { paint, text } = usePresentation();
  const words = text(title);
  return (
    <Text
      role="heading"
      aria-label={titleLine(words, accent)}
      style={[paint(styles.title), { textAlign: align }]}
    >
      {words}
      {accent ? gapAfter(words) : ''}
      {accent ? <Text style={paint(styles.accent)}>{accent}</Text> : null}
    </Text>
  );
}

const styles = StyleSheet.create({
  title: {
    ...typeface('displayBold', '2xl', 'display'),
    letterSpacing: fontSize['2xl'] * tracking.tight,
    color: color.textPrimary,
  },
  accent: { color: color.textBrand },
});
