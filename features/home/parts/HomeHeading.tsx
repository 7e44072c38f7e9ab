import { StyleSheet, View } from 'react-native';
import { Heading } from '@/presentation/Heading';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { HomeLink } from './HomeMessage';

/** Both texts are in English. */
type HomeHeadingProps = { title: string; link: string; onLink: () => void };

/** The heading of a section, with the way to its own screen. */
export function HomeHeading({ title, link, onLink }: HomeHeadingProps) {
  const { paint, text } = usePresentation();
  return (
    <View style={styles.row}>
      <Heading style={paint([homeType.section, styles.title])}>{text(title)}</Heading>
      <HomeLink label={link} onPress={onLink} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: space[3],
  },
  title: { flexShrink: 1 },
});
