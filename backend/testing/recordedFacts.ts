import type { SyncRow } from '@/domain/sync/changeSet';
import type { SyncedTableName } from '@/records/schema/tables';
import type { Phone } from './phone';

/** What a record says, and of what: a place is "1001 2026-06-01", "1001 quiz" and the like. */
export type RecordedFact = { id: string; place: string; value: string };

type StoredFact = RecordedFact & { isSent: 0 | 1; isLive: 0 | 1 };

const select = (table: string, place: string, value: string) =>
  `SELECT row.id, lrn || ' ' || ${place} AS place, ${value} AS value,
     row._status = 'synced' AS isSent, row.deleted_at IS NULL AS isLive
   FROM ${table} AS row`;
const ofLearner = 'JOIN students ON students.id = student_id';

const STORED_FACTS = [
  `${select('attendance', 'date', 'remarks')} ${ofLearner}`,
  `${select('grade_scores', "'quiz'", 'CAST(CAST(score AS INTEGER) AS TEXT)')} ${ofLearner}`,
  `${select('enrollments', "'enrolled'", "coalesce('until ' || dropped_at, 'yes')")} ${ofLearner}`,
  `${select('students', "'suffix'", 'suffix')} WHERE suffix IS NOT NULL`,
].join(' UNION ALL ');

export const storedFacts = ({ database }: Pick<Phone, 'database'>) =>
  database.sql<StoredFact>(STORED_FACTS);

/** The place and the value of a row that waits in a list, or came from the server. */
export function factOf(table: string, row: SyncRow, lrn: string): RecordedFact | null {
  const fact = (place: string, value: unknown) => ({
    id: row.id,
    place: `${lrn} ${place}`,
    value: String(value),
  });
  if (table === 'attendance') return fact(String(row.date), row.remarks);
  if (table === 'grade_scores') return fact('quiz', row.score);
  if (table === 'students') return row.suffix ? fact('suffix', row.suffix) : null;
  if (table !== 'enrollments') return null;
  return fact('enrolled', row.dropped_at ? `until ${row.dropped_at}` : 'yes');
}

export function factsOfServer(records: Record<SyncedTableName, SyncRow[]>): RecordedFact[] {
  const lrns = new Map(records.students.map(({ id, lrn }) => [id, String(lrn)]));
  const tables = ['attendance', 'grade_scores', 'enrollments', 'students'] as const;
  return tables.flatMap((table) =>
    records[table].flatMap((row) => {
      const lrn = lrns.get(table === 'students' ? row.id : String(row.student_id)) ?? 'nobody';
      return factOf(table, row, lrn) ?? [];
    }),
  );
}
