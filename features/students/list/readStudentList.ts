import { groupBy } from '@/domain/groupBy';
import { foldText } from '@/domain/people/foldText';
import { familyName, givenName } from '@/domain/people/learnerNames';
import { dateKey } from '@/domain/schedule/dateKeys';
import { oneOf } from '@/platform/database/comparisons';
import { canManageSchoolStudents } from '@/records/access/accessRules';
import { classesByLearner, readRosters } from '@/records/classes/classDay';
import { readTeacherClasses, type TeacherClassCard } from '@/records/classes/teacherClasses';
import { compareTexts } from '@/records/compareTexts';
import { database } from '@/records/database';
import type { AtRiskFlag, Student } from '@/records/models';

/** A class as the list of learners names it. */
export type StudentClassRef = {
  id: string;
  subjectName: string;
  sectionId: string;
  sectionLabel: string;
};

export type StudentSection = { id: string; label: string };

export type StudentListEntry = {
  id: string;
  /** The name as lists show it: "Dela Cruz Jr., Juan". */
  displayName: string;
  /** The first line of a card: "Juan S." */
  givenName: string;
  /** The second line of a card: "Dela Cruz Jr." */
  familyName: string;
  fullName: string;
  firstName: string;
  lastName: string;
  lrn: string;
  /** The learner's classes by subject, then section, as everywhere in the app. */
  classes: StudentClassRef[];
  sections: StudentSection[];
  openFlags: number;
  /** At least one of the flags is critical. */
  critical: boolean;
  /** Names, sections and subjects, folded for the search. */
  searchText: string;
};

export type StudentList = {
  schoolYearLabel: string | null;
  students: StudentListEntry[];
  /** The classes of the learners listed. */
  classes: StudentClassRef[];
  /** The classes to which the teacher may add a learner. */
  addTargets: StudentClassRef[];
};

export const NO_STUDENTS: StudentList = {
  schoolYearLabel: null,
  students: [],
  classes: [],
  addTargets: [],
};

/** Today's learners of the teacher's current classes, each once, by name. */
export async function readStudentList(
  teacherId: string,
  workspaceId: string | null,
  schoolYearId: string | null,
): Promise<StudentList> {
  const day = dateKey();
  const { cards, openFlags, schoolYearLabel } = await readTeacherClasses(
    teacherId,
    day,
    workspaceId,
    schoolYearId,
  );
  const [places, addTargets] = await Promise.all([
    readRosters(
      cards.map(({ id }) => id),
      day,
    ),
    readAddTargets(cards, workspaceId),
  ]);
  const classesOf = classesByLearner(cards.map(classRef), places);
  const students = await database
    .collection('students')
    .where({ id: oneOf([...classesOf.keys()]), deletedAt: null })
    .fetch();

  const flagsOf = groupBy(openFlags, ({ studentId }) => studentId);
  const attended = new Set([...classesOf.values()].flat().map(({ id }) => id));
  return {
    schoolYearLabel,
    students: students
      .map((student) =>
        toEntry(student, classesOf.get(student.id) ?? [], flagsOf.get(student.id) ?? []),
      )
      .sort((a, b) => compareTexts(a.displayName, b.displayName)),
    classes: cards.map(classRef).filter(({ id }) => attended.has(id)),
    addTargets,
  };
}

const classRef = ({ id, subjectName, sectionId, sectionLabel }: TeacherClassCard) => ({
  id,
  subjectName,
  sectionId,
  sectionLabel,
});

async function readAddTargets(cards: readonly TeacherClassCard[], workspaceId: string | null) {
  if (!workspaceId || !(await canManageSchoolStudents(workspaceId))) return [];
  return cards.filter(({ accessMode }) => accessMode === 'teacher_managed').map(classRef);
}

function toEntry(
  student: Student,
  classes: StudentClassRef[],
  flags: readonly AtRiskFlag[],
): StudentListEntry {
  const { id, displayName, firstName, lastName, lrn } = student;
  const lines = { givenName: givenName(student), familyName: familyName(student) };
  const fullName = `${lines.givenName} ${lines.familyName}`;
  const sections = studentSections(classes);
  return {
    id,
    displayName,
    ...lines,
    fullName,
    firstName,
    lastName,
    lrn,
    classes,
    sections,
    openFlags: flags.length,
    critical: flags.some(({ severity }) => severity === 'critical'),
    searchText: foldText(
      [
        fullName,
        displayName,
        ...sections.map(({ label }) => label),
        ...classes.map(({ subjectName, sectionLabel }) => `${subjectName} ${sectionLabel}`),
      ].join(' '),
    ),
  };
}

/** The distinct sections of some classes. */
export function studentSections(classes: readonly StudentClassRef[]): StudentSection[] {
  const labels = new Map(classes.map(({ sectionId, sectionLabel }) => [sectionId, sectionLabel]));
  return [...labels]
    .map(([id, label]) => ({ id, label }))
    .sort((a, b) => compareTexts(a.label, b.label) || compareTexts(a.id, b.id));
}
