/*
 * Fills a whole screen with a notice that the class takes no more records, and offers two ways
 * out. The header's back control and the button in the card both call `onLeave`, so the owner
 * decides where they lead. The explanation comes from `archivedNote`, which is given the class.
 */
import { StyleSheet, Text } from 'react-native';
import { Button } from '@/presentation/Button';
import { Heading } from '@/presentation/Heading';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { archivedNote } from '@/records/classes/archivedNote';
import { Card } from '../cards/Card';
import { ScreenHeader } from '../headers/ScreenHeader';
import { Screen } from '../page/Screen';

/**
 * Asks for no more of a class than its `accessMode`, so any object with that field will do.
 */
type ClassArchivedProps = { schoolClass: { accessMode: string }; onLeave: () => void };

/** In place of a page that changes a class, when the class has been archived. */
export function ClassArchived({ schoolClass, onLeave }: ClassArchivedProps) {
  const { paint, text } = usePresentation();
  return (
    <Screen
      header={
        <ScreenHeader title={text('Class Archived')} onBack={onLeave} backLabel="Back To Class" />
      }
    >
      <Card style={styles.card}>
        <Heading style={paint(homeType.rowTitle)}>
          {text('Recording is paused for this class')}
        </Heading>
        <Text style={paint(homeType.body)}>{text(archivedNote(schoolClass))}</Text>
        <Button label="Back To Class" variant="neutral" onPress={onLeave} />
      </Card>
    </Screen>
  );
}

const styles = StyleSheet.create({ card: { gap: space[3] } });
