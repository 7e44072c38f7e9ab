/*
 * Turns attendance, scores, enrolments, suffixes and contacts into facts of one shape, a place and
 * a text value, so that records from different sources can be compared. storedFacts does this in
 * SQL for a phone's database, while factsOf does it in code for a single row and factsOfServer
 * applies that to the server's tables. Both ways have to produce the same texts, so a change to
 * one wording belongs in the other too.
 */
import type { SyncRow } from '@/domain/sync/changeSet';
import type { SyncedTableName } from '@/records/schema/tables';
import type { Phone } from './phone';

/** What a record says, and of what: a place is "1001 2026-06-01", "1001 quiz" and the like. */
export type RecordedFact = { id: string; place: string; value: string };

type StoredFact = RecordedFact & { isSent: 0 | 1; isLive: 0 | 1 };

/**
 * Place and value are SQL expressions inserted as they are, so a fixed word needs quotes of its
 * own: "'quiz'" gives "1001 quiz". Deleted rows are kept and marked by isLive, which confirming a
 * deletion relies on.
 */
const select = (table: string, place: string, value: string) =>
  `SELECT row.id, lrn || ' ' || ${place} AS place, ${value} AS value,
     row._status = 'synced' AS isSent, row.deleted_at IS NULL AS isLive
   FROM ${table} AS row`;
/** What is said of a contact in several columns, each by an entry of its own. */
const ofContact = (what: string, value: string) =>
  `SELECT id, id || ' ${what}' AS place, ${value} AS value,
     _status = 'synced' AS isSent, deleted_at IS NULL AS isLive FROM parent_contacts`;
const ofLearner = 'JOIN students ON students.id = student_id';

/**
 * The double cast turns a score of 12.0 into "12", the text noted when it was entered.
 */
const STORED_FACTS = [
  `${select('attendance', 'date', 'remarks')} ${ofLearner}`,
  `${select('grade_scores', "'quiz'", 'CAST(CAST(score AS INTEGER) AS TEXT)')} ${ofLearner}`,
  `${select('enrollments', "'enrolled'", "coalesce('until ' || dropped_at, 'yes')")} ${ofLearner}`,
  `${select('students', "'suffix'", 'suffix')} WHERE suffix IS NOT NULL`,
  ofContact('name', 'full_name'),
  ofContact('email', 'email'),
  ofContact('consent', "coalesce(consent_given_at || ' for ' || email, 'none')"),
  ofContact('opt-out', "iif(opted_out, opted_out_at, 'none')"),
].join(' UNION ALL ');

export const storedFacts = ({ database }: Pick<Phone, 'database'>) =>
  database.sql<StoredFact>(STORED_FACTS);

/** A time as the phone stores it, or as it was sent. */
const timeOf = (time: unknown) => Number(new Date(time as string | number));

/**
 * Times become milliseconds, so ISO text and a number for the same moment agree:
 * "1970-01-01T00:00:01Z" gives 1000. Consent names the email, so a changed address changes that
 * fact as well.
 */
function factsOfContact(row: SyncRow): [place: string, value: unknown][] {
  const { consent_given_at: consent, opted_out_at: optOut } = row;
  return [
    ['name', row.full_name],
    ['email', row.email],
    ['consent', consent ? `${timeOf(consent)} for ${row.email}` : 'none'],
    ['opt-out', row.opted_out ? timeOf(optOut) : 'none'],
  ];
}

/** What a row says that waits in a list, or came from the server. */
export function factsOf(table: string, row: SyncRow, lrn: string): RecordedFact[] {
  const { id } = row;
  const fact = (place: string, value: unknown) => [
    { id, place: `${lrn} ${place}`, value: String(value) },
  ];
  if (table === 'attendance') return fact(String(row.date), row.remarks);
  if (table === 'grade_scores') return fact('quiz', row.score);
  // No suffix means no fact, matching the WHERE clause in the SQL.
  if (table === 'students') return row.suffix ? fact('suffix', row.suffix) : [];
  if (table === 'enrollments') {
    return fact('enrolled', row.dropped_at ? `until ${row.dropped_at}` : 'yes');
  }
  if (table !== 'parent_contacts') return [];
  return factsOfContact(row).map(([what, value]) => ({
    id,
    place: `${id} ${what}`,
    value: String(value),
  }));
}

export function factsOfServer(records: Record<SyncedTableName, SyncRow[]>): RecordedFact[] {
  // The other tables carry a student id and no lrn, so the students are indexed first.
  const lrns = new Map(records.students.map(({ id, lrn }) => [id, String(lrn)]));
  const tables = [
    'attendance',
    'grade_scores',
    'enrollments',
    'students',
    'parent_contacts',
  ] as const;
  return tables.flatMap((table) =>
    records[table].flatMap((row) => {
      // A row whose student is absent gets "nobody" and still shows up in a comparison. Contacts
      // do too, but their places use the contact's id instead.
      const lrn = lrns.get(table === 'students' ? row.id : String(row.student_id)) ?? 'nobody';
      return factsOf(table, row, lrn);
    }),
  );
}
