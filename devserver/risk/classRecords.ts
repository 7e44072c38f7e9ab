import type { ClassSnapshot } from '@/domain/grading/classSnapshot';
import type { Store } from '../store/store';
import type { WireRow } from '../store/wireRows';

export type ClassRecords = {
  snapshot: ClassSnapshot;
  openFlags: WireRow<'at_risk_flags'>[];
  /** The records of the class without the marks and scores of other learners. */
  ofLearner: (studentId: string) => ClassSnapshot;
};

const isLive = (row: { deleted_at: string | null }) => row.deleted_at === null;

/** All open classes with their records up to a date. */
export function recordsByClass(store: Store, date: string): ClassRecords[] {
  const enrollments = groupBy(store.where('enrollments', isLive), (row) => row.class_id);
  const marks = groupBy(store.where('attendance', isLive), (row) => row.class_id);
  const items = groupBy(
    store.where('grade_items', (row) => isLive(row) && (row.item_date ?? '') <= date),
    (row) => row.class_id,
  );
  const scores = groupBy(store.where('grade_scores', isLive), (row) => row.grade_item_id);
  const flags = groupBy(
    store.where('at_risk_flags', (row) => isLive(row) && row.resolved_at === null),
    (row) => row.class_id,
  );
  const rules = store.where('threshold_rules', isLive);

  return store
    .where('classes', (row) => isLive(row) && !row.is_archived)
    .map((row) => {
      const roster = enrollments.get(row.id) ?? [];
      const ofClass = items.get(row.id) ?? [];
      // The rows were checked when they were saved.
      const snapshot = {
        class: row,
        school: store.find('schools', row.school_id),
        subject: store.find('subjects', row.subject_id),
        section: store.find('sections', row.section_id),
        year: store.find('school_years', row.school_year_id),
        students: roster.flatMap(({ student_id }) => {
          const student = store.find('students', student_id);
          return student && isLive(student) ? [student] : [];
        }),
        enrollments: roster,
        attendance: marks.get(row.id) ?? [],
        items: ofClass,
        scores: ofClass.flatMap((item) => scores.get(item.id) ?? []),
        weights: store.where(
          'grade_components',
          (weight) => weight.subject_id === row.subject_id && isLive(weight),
        ),
        thresholds: rules.filter((rule) => rule.school_id === row.school_id),
        flags: [],
        contacts: [],
        snapshotAt: date,
      } as unknown as ClassSnapshot;
      const marksOf = groupBy(snapshot.attendance, (mark) => mark.student_id);
      const scoresOf = groupBy(snapshot.scores, (score) => score.student_id);
      return {
        snapshot,
        openFlags: flags.get(row.id) ?? [],
        ofLearner: (id) => ({
          ...snapshot,
          attendance: marksOf.get(id) ?? [],
          scores: scoresOf.get(id) ?? [],
        }),
      };
    });
}

function groupBy<Row>(rows: readonly Row[], keyOf: (row: Row) => string): Map<string, Row[]> {
  const groups = new Map<string, Row[]>();
  for (const row of rows) {
    const group = groups.get(keyOf(row));
    if (group) group.push(row);
    else groups.set(keyOf(row), [row]);
  }
  return groups;
}
