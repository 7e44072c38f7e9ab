import { StyleSheet, View } from 'react-native';
import { space } from '@/presentation/tokens/sizes';
import type { ListViewMode } from '@/records/preferences/listView';
import type { StudentListEntry } from './readStudentList';
import { StudentCard } from './StudentCard';
import { StudentRow } from './StudentRow';
import type { StudentFormProps } from './StudentSurface';
import { StudentTile, StudentTileSpacer } from './StudentTile';

/** The gap between two learners, in any direction. */
export const STUDENT_GAP = space[3];

/** The learners that stand side by side: two in the grid, else one. */
export type StudentLineItem = readonly [StudentListEntry, StudentListEntry?];

export function linesOf(
  students: readonly StudentListEntry[],
  view: ListViewMode,
): StudentLineItem[] {
  if (view !== 'grid') return students.map((student) => [student]);
  return students.flatMap((student, place) =>
    place % 2 === 0 ? [[student, students[place + 1]]] : [],
  );
}

type StudentLineProps = Omit<StudentFormProps, 'student'> & {
  line: StudentLineItem;
  view: ListViewMode;
};

export function StudentLine({ line: [student, neighbour], view, ...form }: StudentLineProps) {
  if (view === 'cards') return <StudentCard student={student} {...form} />;
  if (view === 'list') return <StudentRow student={student} {...form} />;
  return (
    <View style={styles.pair}>
      <StudentTile student={student} {...form} />
      {neighbour ? <StudentTile student={neighbour} {...form} /> : <StudentTileSpacer />}
    </View>
  );
}

const styles = StyleSheet.create({ pair: { flexDirection: 'row', gap: STUDENT_GAP } });
