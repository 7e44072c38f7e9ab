import { StyleSheet, View } from 'react-native';
import { space } from '@/presentation/tokens/sizes';
import type { TeacherClassCard } from '@/records/classes/teacherClasses';
import type { ListViewMode } from '@/records/preferences/listView';
import { ClassGridTile, GRID_ITEM } from '../cards/ClassGridTile';
import { ClassRow } from '../cards/ClassRow';
import { ClassTile } from '../cards/ClassTile';

const FORMS = { cards: ClassTile, grid: ClassGridTile, list: ClassRow };

type ClassCardsProps = {
  classes: readonly TeacherClassCard[];
  view: ListViewMode;
  onOpen: (card: TeacherClassCard) => void;
};

export function ClassCards({ classes, view, onOpen }: ClassCardsProps) {
  const Form = FORMS[view];
  return (
    <View style={styles[view]}>
      {classes.map((cls) => (
        <Form key={cls.id} cls={cls} onOpen={() => onOpen(cls)} />
      ))}
      {/* Keeps a last tile without a neighbour at half the width. */}
      {view === 'grid' && classes.length % 2 === 1 && <View style={[GRID_ITEM, styles.empty]} />}
    </View>
  );
}

const styles = StyleSheet.create({
  cards: { gap: space[4] },
  list: { gap: space[2.5] },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: space[3] },
  empty: { pointerEvents: 'none' },
});
