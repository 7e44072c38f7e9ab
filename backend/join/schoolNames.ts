import { oneOf } from '@/platform/database/comparisons';
import { database } from '@/records/database';

const STORAGE_KEY = 'elom_join_school_names';

type SchoolNames = Record<string, string>;

const readRemembered = async () => (await database.keyValues.get<SchoolNames>(STORAGE_KEY)) ?? {};

/** Keeps the name of a school that this account has asked to join: its records come later. */
export async function rememberSchoolName(schoolId: string, name: string): Promise<void> {
  await database.keyValues.set(STORAGE_KEY, { ...(await readRemembered()), [schoolId]: name });
}

/** The names that are known, by school: those in the records before the remembered ones. */
export async function readSchoolNames(schoolIds: readonly string[]): Promise<SchoolNames> {
  if (schoolIds.length === 0) return {};
  const [remembered, schools] = await Promise.all([
    readRemembered().catch((): SchoolNames => ({})),
    database
      .collection('schools')
      .where({ id: oneOf(schoolIds) })
      .fetch()
      .catch(() => []),
  ]);
  const names: SchoolNames = {};
  for (const id of schoolIds) {
    const name = remembered[id];
    if (typeof name === 'string') names[id] = name;
  }
  for (const school of schools) if (school.name) names[school.id] = school.name;
  return names;
}
