import { StyleSheet, Text, View } from 'react-native';
import { Heading } from '@/presentation/Heading';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

type RecordHeadingProps = {
  /** An English text, translated when it is drawn. */
  title: string;
  /** A short text at the end of the line, shown as it is. */
  detail?: string | false;
};

/** Heads a part of a learner's record. */
export function RecordHeading({ title, detail }: RecordHeadingProps) {
  const { paint, text } = usePresentation();
  return (
    <View style={styles.line}>
      <Heading style={paint(homeType.section)}>{text(title)}</Heading>
      {detail && <Text style={paint(homeType.meta)}>{detail}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    columnGap: space[3],
  },
});
