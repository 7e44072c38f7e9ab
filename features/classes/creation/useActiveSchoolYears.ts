import { oneOf } from '@/platform/database/comparisons';
import { readActiveMembershipSchoolIds } from '@/records/access/accessRules';
import { compareTexts } from '@/records/compareTexts';
import { database } from '@/records/database';
import { useLiveQuery } from '@/records/queries/useLiveQuery';
import type { StructureAuthority } from '@/records/school/structureAuthority';

/** A school in which a class can be created, under the id of its active school year. */
export type ActiveSchoolYearOption = {
  id: string;
  schoolId: string;
  schoolName: string;
  label: string;
  authority: StructureAuthority;
};

const NAME = 'active-school-years';
const NO_SCHOOLS: ActiveSchoolYearOption[] = [];

/** The teacher's own workspace comes last: who has joined a school mostly teaches there. */
export async function readActiveSchoolYears(): Promise<ActiveSchoolYearOption[]> {
  const [activeYears, memberships] = await Promise.all([
    // Of two active years the latest counts, as in the list of classes.
    database
      .collection('school_years')
      .where({ isActive: true, deletedAt: null })
      .sortedBy('startDate', 'descending')
      .fetch(),
    readActiveMembershipSchoolIds(),
  ]);
  const years = activeYears.filter(
    ({ schoolId }, index) =>
      (!memberships.ready || memberships.schoolIds.has(schoolId)) &&
      activeYears.findIndex((year) => year.schoolId === schoolId) === index,
  );
  if (years.length === 0) return NO_SCHOOLS;

  const rows = await database
    .collection('schools')
    .where({ id: oneOf(years.map(({ schoolId }) => schoolId)), deletedAt: null })
    .fetch();
  const schools = new Map(rows.map((school) => [school.id, school]));
  return years
    .map(({ id, schoolId, label }) => {
      const school = schools.get(schoolId);
      const schoolName = school?.name ?? 'Unknown school';
      return { id, schoolId, schoolName, label, authority: authorityOf(school) };
    })
    .sort((a, b) => rank(a) - rank(b) || compareTexts(a.schoolName, b.schoolName));
}

function authorityOf(school: { isPersonal: boolean } | undefined): StructureAuthority {
  if (!school) return 'unknown';
  return school.isPersonal ? 'own-workspace' : 'administered';
}

const rank = ({ authority }: ActiveSchoolYearOption) => (authority === 'own-workspace' ? 1 : 0);

export function useActiveSchoolYears() {
  const { data, loading } = useLiveQuery({
    name: NAME,
    key: NAME,
    tables: ['school_years', 'schools', 'school_memberships'],
    read: readActiveSchoolYears,
    initial: NO_SCHOOLS,
  });
  return { schools: data, loading };
}
