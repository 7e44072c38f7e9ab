import { currentTeacherId, readActiveMembershipSchoolIds } from '../access/accessRules';
import { compareTexts } from '../compareTexts';
import { database } from '../database';
import type { Class, School, SchoolYear } from '../models';

export type Workspace = {
  id: string;
  name: string;
  isPersonal: boolean;
  /** Where the backend keeps the school's logo. */
  logoPath: string | null;
  hasCurrentClasses: boolean;
  /** The teacher's unarchived classes in the school's current year. */
  currentClasses: number;
};

/** The active year; without one, the first. */
const currentYear = (years: readonly SchoolYear[]) =>
  years.find(({ isActive }) => isActive) ?? years[0];

function toWorkspace(
  { id, name, isPersonal, logoUrl }: School,
  classes: readonly Class[],
  years: readonly SchoolYear[],
): Workspace {
  const year = currentYear(years.filter(({ schoolId }) => schoolId === id));
  const currentClasses = classes.filter(
    ({ schoolId, schoolYearId, isArchived }) =>
      schoolId === id && schoolYearId === year?.id && !isArchived,
  ).length;
  return {
    id,
    name,
    isPersonal,
    logoPath: logoUrl,
    hasCurrentClasses: currentClasses > 0,
    currentClasses,
  };
}

/** The workspaces that the teacher may open, the personal one first. */
export async function readWorkspaces(): Promise<Workspace[]> {
  const teacherId = currentTeacherId();
  const live = { deletedAt: null };
  const [schools, memberships, classes, years] = await Promise.all([
    database.collection('schools').where(live).fetch(),
    readActiveMembershipSchoolIds(),
    database
      .collection('classes')
      .where({ ...live, teacherId })
      .fetch(),
    database.collection('school_years').where(live).fetch(),
  ]);
  const ownSchools = new Set(
    classes
      .filter(({ accessMode }) => accessMode === 'teacher_managed')
      .map(({ schoolId }) => schoolId),
  );
  return schools
    .filter(({ id }) => !memberships.ready || memberships.schoolIds.has(id) || ownSchools.has(id))
    .map((school) => toWorkspace(school, classes, years))
    .sort((a, b) => Number(b.isPersonal) - Number(a.isPersonal) || compareTexts(a.name, b.name));
}
