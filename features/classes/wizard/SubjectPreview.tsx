import { StyleSheet, Text, View } from 'react-native';
import { Figure } from '@/presentation/Figure';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { ClassCardFace, ClassCardFrame } from '../cards/ClassCardFace';
import type { ClassPreview } from './classPreview';

type SubjectPreviewProps = {
  preview: ClassPreview;
  /** An English text, translated when it is drawn. */
  label?: string;
};

/** The card that a class will have. */
export function SubjectPreview({ preview, label = 'Live Preview' }: SubjectPreviewProps) {
  const { paint, text, format } = usePresentation();
  const { subject, section, ...face } = preview;
  return (
    <Figure label={format('Class preview. {0}. {1}.', [subject, section])} style={styles.block}>
      <View style={styles.caption}>
        <View style={paint(styles.dot)} />
        <Text style={paint(styles.label)}>{text(label)}</Text>
      </View>
      <ClassCardFrame>
        <ClassCardFace
          {...face}
          name={subject}
          section={section}
          students={0}
          atRisk={0}
          studentIcon="learners"
        />
      </ClassCardFrame>
    </Figure>
  );
}

const styles = StyleSheet.create({
  block: { gap: space[2] },
  caption: { flexDirection: 'row', alignItems: 'center', gap: space[1.5] },
  dot: {
    width: space[1.5],
    height: space[1.5],
    borderRadius: radius.pill,
    backgroundColor: color.primary,
  },
  label: { ...typeface('sansBold', 'sm', 'snug'), color: color.textBrand },
});
