/*
 * Shows one archived class as a card with its subject, its section and what the teacher can do
 * with it. The isSchoolManaged flag decides the lower half: without it a restore button stands
 * with the records button, and with it that button gives way to a note on who manages the class.
 * The component keeps no state and changes no record itself, as both buttons only call back to the
 * parent.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/presentation/Button';
import { Icon } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { Card } from '@/screenkit/cards/Card';
import { IconTile } from '@/screenkit/cards/IconTile';
import type { ArchivedClassCard } from './readArchivedClasses';

type ArchivedClassItemProps = {
  card: ArchivedClassCard;
  onOpen: () => void;
  onRestore: () => void;
};

export function ArchivedClassItem({ card, onOpen, onRestore }: ArchivedClassItemProps) {
  const { paint, text } = usePresentation();
  // Both buttons get this besides their label, because the labels are the same on every card and
  // don't tell which class is meant.
  const about = `${card.subjectName}, ${card.sectionName}`;
  return (
    <Card style={styles.card}>
      <View style={styles.heading}>
        <IconTile round icon="archived" />
        <View style={styles.texts}>
          <Text style={paint(homeType.rowTitle)}>{card.subjectName}</Text>
          <Text style={paint(homeType.meta)}>{card.sectionName}</Text>
        </View>
      </View>
      <View style={styles.actions}>
        <View style={styles.action}>
          <Button label="View Records" about={about} variant="ink" size="md" onPress={onOpen} />
        </View>
        {!card.isSchoolManaged && (
          <View style={styles.action}>
            <Button
              label="Restore Class"
              about={about}
              variant="secondary"
              size="md"
              icon="unarchive"
              weight="semibold"
              onPress={onRestore}
            />
          </View>
        )}
      </View>
      {card.isSchoolManaged && (
        <View style={styles.note}>
          <Icon name="info" size="sm" color={color.textSecondary} />
          <Text style={paint([homeType.meta, styles.texts])}>
            {text('Your school administrator manages this class.')}
          </Text>
        </View>
      )}
    </Card>
  );
}

/**
 * The texts style serves the heading and the note alike. Its flex: 1 gives the text the width that
 * the icon leaves, so that a long name or the note wraps inside the card instead of running past
 * its edge.
 */
const styles = StyleSheet.create({
  card: { gap: space[4] },
  heading: { flexDirection: 'row', alignItems: 'center', gap: space[3] },
  texts: { flex: 1, gap: space[0.5] },
  actions: { flexDirection: 'row', flexWrap: 'wrap', gap: space[2] },
  /** Side by side where both labels fit, else below each other. */
  action: { flexGrow: 1, maxWidth: '100%' },
  note: { flexDirection: 'row', alignItems: 'center', gap: space[2] },
});
