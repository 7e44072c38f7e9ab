import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/presentation/Button';
import { Heading } from '@/presentation/Heading';
import { Icon } from '@/presentation/Icon';
import { PressGlyph } from '@/presentation/PressSurface';
import { SeenFirst } from '@/presentation/SeenFirst';
import { homeType } from '@/presentation/textStyles';
import { attendance, color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import type { MarkTally } from '@/records/drafts/attendanceDraftStore';
import { statusFace } from '@/screenkit/academics/statusStyles';
import { Card } from '@/screenkit/cards/Card';

type FocusDoneProps = {
  counts: MarkTally;
  total: number;
  onReview: () => void;
  onStartOver: () => void;
};

/** After the last learner: what came of it, and the ways on. */
export function FocusDone({ counts, total, onReview, onStartOver }: FocusDoneProps) {
  const { paint, text, format } = usePresentation();
  const unmarked = Math.max(0, total - counts.counted);
  const isComplete = unmarked === 0;
  return (
    <SeenFirst>
      <Card style={styles.card}>
        <View style={paint([styles.disc, isComplete ? statusFace.present : styles.open])}>
          <Icon
            name={isComplete ? 'present' : 'unmarked'}
            size="2xl"
            color={isComplete ? attendance.present.text : color.textTertiary}
          />
        </View>
        <Heading style={paint([homeType.section, styles.centred])}>
          {isComplete ? text('Every student marked') : format('{0} skipped', [unmarked])}
        </Heading>
        <Text style={paint([homeType.body, styles.centred])}>
          {isComplete
            ? format('{0} present, {1} late, {2} absent, {3} excused.', [
                counts.present,
                counts.late,
                counts.absent,
                counts.excused,
              ])
            : text('Find them in the class list, under Unmarked.')}
        </Text>
        <Button
          label={isComplete ? 'Review the Class List' : 'Review the Unmarked'}
          variant="secondary"
          weight="semibold"
          icon="view-list"
          onPress={onReview}
          containerStyle={styles.review}
        />
        <PressGlyph
          role="button"
          aria-label={text('Go Through the Class Again')}
          hitSlop={space[1.5]}
          onPress={onStartOver}
        >
          <Text style={paint(homeType.link)}>{text('Go through again')}</Text>
        </PressGlyph>
      </Card>
    </SeenFirst>
  );
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: space[3], paddingVertical: space[6] },
  disc: {
    width: space[20],
    height: space[20],
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
  },
  open: { backgroundColor: color.surfaceSunken },
  centred: { textAlign: 'center' },
  review: { alignSelf: 'stretch', marginTop: space[2] },
});
