import type { QuarantinedChange } from '@/domain/sync/quarantine';
import type { EntryLedger } from './entryLedger';
import type { Phone } from './phone';
import { factsOf, factsOfServer, type RecordedFact, storedFacts } from './recordedFacts';
import type { School } from './school';

/** The counts on screen are those of the database. */
export async function checkCounts({ database, useConnectivityStore }: Phone): Promise<void> {
  const pending = [...(await database.pendingChanges()).values()];
  const waiting = pending.reduce(
    (sum, { created, updated, deleted }) => sum + created + updated + deleted,
    0,
  );
  const { pendingCount, reviewCount, quarantinedCount } = useConnectivityStore.getState();
  const held = (await database.keyValues.get<unknown[]>('elom_review_changes_v1')) ?? [];
  const quarantined =
    (await database.keyValues.get<unknown[]>('elom_quarantined_changes_v1')) ?? [];
  const shown = [pendingCount, reviewCount, quarantinedCount].join(' ');
  const counted = [waiting, held.length, quarantined.length].join(' ');
  if (shown !== counted) {
    throw new Error(`The screen shows ${shown}, the database holds ${counted}.`);
  }
}

/** Edits of records that were deleted elsewhere: they wait where the teacher can see them. */
async function factsInSight({ database }: Phone): Promise<RecordedFact[]> {
  const quarantined = await database.keyValues.get<QuarantinedChange[]>(
    'elom_quarantined_changes_v1',
  );
  const facts = (quarantined ?? []).map(async ({ table, raw }) => {
    const student = await database.collection('students').find(String(raw.student_id));
    return factsOf(table, raw, student?.lrn ?? String(raw.lrn));
  });
  return (await Promise.all(facts)).flat();
}

const textOf = ({ id, place, value }: RecordedFact) => `${id} ${place} ${value}`;
const listOf = (facts: readonly RecordedFact[]) => facts.map(textOf).sort().join();

/** Of two consents that met, none may be left: either may have been given for another address. */
const isDroppedConsent = (place: string, value: string | null, right: readonly (string | null)[]) =>
  place.endsWith(' consent') && value === 'none' && right.length > 1;

/** Everything that was entered is on the server once, and all phones show the same. */
export async function checkRecords(
  school: School,
  ledger: EntryLedger,
  phones: readonly Phone[],
): Promise<void> {
  const problems: string[] = [];
  const recorded = factsOfServer(await school.records());
  const inSight = (await Promise.all(phones.map(factsInSight))).flat();
  const places = ledger.places();
  for (const place of places) {
    const valuesIn = (facts: readonly RecordedFact[]) =>
      facts.filter((fact) => fact.place === place).map(({ value }) => value);
    const found = valuesIn(recorded);
    const right = ledger.possibleValues(place);
    const accepted = found.length > 0 ? found : [null, ...valuesIn(inSight)];
    const isRight = (value: string | null) =>
      right.includes(value) || isDroppedConsent(place, value, right);
    if (found.length > 1 || !accepted.some(isRight)) {
      problems.push(`${place} holds [${found}] instead of ${right.join(' or ')}`);
    }
  }
  for (const { place } of recorded) if (!places.includes(place)) problems.push(`${place} is new`);
  for (const [index, phone] of phones.entries()) {
    const live = (await storedFacts(phone)).filter(({ isLive }) => isLive);
    if (listOf(live) !== listOf(recorded)) problems.push(`phone ${index + 1} shows something else`);
  }
  if (problems.length > 0) throw new Error(problems.join('\n'));
}
