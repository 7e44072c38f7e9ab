import type { GradingConfig } from '@/domain/grading/gradingConfig';
import type { SubjectGroupId } from '@/domain/grading/subjectGroups';
import type { WeightPreset } from '@/domain/grading/weightPresets';
import { formatClassSchedule } from '@/domain/schedule/scheduleTexts';
import type { Weekday } from '@/domain/schedule/weekdays';
import { oneOf } from '@/platform/database/comparisons';
import { type ClassAccessMode, readActiveMembershipSchoolIds } from '../access/accessRules';
import { compareTexts } from '../compareTexts';
import { database } from '../database';
import type { AtRiskFlag, Class, GradeLevel, SchoolYear, Section, Subject } from '../models';
import { subjectGrading } from '../school/subjectGrading';
import { type ClassDay, readClassDay } from './classDay';

export type TeacherClassCard = GradingConfig & {
  id: string;
  subjectName: string;
  subjectCode: string | null;
  weightPreset: WeightPreset;
  subjectGroup: SubjectGroupId;
  sectionId: string;
  sectionLabel: string;
  schedule: string | null;
  meetingDays: Weekday[];
  startTime: string | null;
  endTime: string | null;
  room: string | null;
  accessMode: ClassAccessMode;
  /** How many learners are on the roster of the day. */
  size: number;
  /** At least one learner is marked for the day. */
  recorded: boolean;
  fullyRecorded: boolean;
  markedToday: number;
  presentToday: number;
  openFlags: number;
  /** When the server last checked the class for learners at risk, in epoch milliseconds. */
  riskCheckedAt: number | null;
};

type SchoolYearChoice = { id: string; label: string; isActive: boolean };

export type TeacherClasses = {
  cards: TeacherClassCard[];
  openFlags: AtRiskFlag[];
  /** Distinct learners over all classes in view. */
  studentCount: number;
  schoolYearLabel: string | null;
  schoolYearStartsOn: string | null;
  schoolYearEndsOn: string | null;
  schoolYears: SchoolYearChoice[];
};

export const NO_CLASSES: TeacherClasses = {
  cards: [],
  openFlags: [],
  studentCount: 0,
  schoolYearLabel: null,
  schoolYearStartsOn: null,
  schoolYearEndsOn: null,
  schoolYears: [],
};

/** False while the teacher looks at the records of another school year than today's. */
export function isYearOfToday(
  {
    schoolYears,
    schoolYearLabel,
    schoolYearStartsOn: start,
    schoolYearEndsOn: end,
  }: Omit<TeacherClasses, 'cards' | 'openFlags' | 'studentCount'>,
  today: string,
): boolean {
  // Between two school years, the active one stands for today. Of two, the other may be today’s.
  const isOtherActive = schoolYears.some(
    ({ label, isActive }) => isActive && label !== schoolYearLabel,
  );
  return ((!start || start <= today) && (!end || today <= end)) || !isOtherActive;
}

export const CLASS_TABLES = [
  'classes',
  'sections',
  'grade_levels',
  'subjects',
  'school_years',
  'enrollments',
  'attendance',
  'at_risk_flags',
  'students',
  'school_memberships',
] as const;

/**
 * The teacher's current classes in one school, or in all, with their rosters and marks of a day.
 * Without a school year to view, the active one is shown.
 */
export async function readTeacherClasses(
  teacherId: string,
  day: string,
  schoolId: string | null,
  schoolYearId: string | null,
): Promise<TeacherClasses> {
  const [classes, yearsOfSchool] = await Promise.all([
    readOpenClasses(teacherId, schoolId),
    schoolId ? readSchoolYears([schoolId]) : [],
  ]);
  if (classes.length === 0) {
    return {
      ...NO_CLASSES,
      ...yearInView(yearToView(yearsOfSchool, schoolYearId)),
      schoolYears: yearsOfSchool.map(yearChoice),
    };
  }

  const years =
    schoolId === null
      ? await readSchoolYears([...new Set(classes.map((each) => each.schoolId))])
      : yearsOfSchool;
  const year = yearToView(years, schoolYearId);
  // Classes of earlier years may never have been archived.
  const inView = year ? classes.filter((each) => each.schoolYearId === year.id) : classes;
  const [classDay, structure] = await Promise.all([
    readClassDay(
      inView.map(({ id }) => id),
      day,
    ),
    readStructure(inView),
  ]);

  return {
    cards: inView.map((each) => toCard(each, structure, classDay)).sort(bySubjectAndSection),
    openFlags: classDay.openFlags,
    studentCount: new Set(classDay.roster.map(({ studentId }) => studentId)).size,
    ...yearInView(year),
    schoolYears: years.map(yearChoice).sort((a, b) => compareTexts(b.label, a.label)),
  };
}

async function readOpenClasses(teacherId: string, schoolId: string | null): Promise<Class[]> {
  const [classes, memberships] = await Promise.all([
    database
      .collection('classes')
      .where({ teacherId, deletedAt: null, isArchived: false, ...(schoolId && { schoolId }) })
      .fetch(),
    readActiveMembershipSchoolIds(),
  ]);
  return classes.filter(
    (each) =>
      each.accessMode === 'teacher_managed' ||
      !memberships.ready ||
      memberships.schoolIds.has(each.schoolId),
  );
}

/** Reads the school years of these schools, the latest first. */
export function readSchoolYears(schoolIds: readonly string[]): Promise<SchoolYear[]> {
  return database
    .collection('school_years')
    .where({ schoolId: oneOf(schoolIds), deletedAt: null })
    .sortedBy('startDate', 'descending')
    .fetch();
}

export type ClassStructure = {
  subjects: Map<string, Subject>;
  sections: Map<string, Section>;
  gradeLevels: Map<string, GradeLevel>;
};

/** The subjects and sections, deleted ones too: a class that names one keeps its title. */
export async function readSubjectsAndSections(classes: readonly Class[]) {
  const [subjects, sections] = await Promise.all([
    database
      .collection('subjects')
      .where({ id: oneOf(classes.map((each) => each.subjectId)) })
      .fetch(),
    database
      .collection('sections')
      .where({ id: oneOf(classes.map((each) => each.sectionId)) })
      .fetch(),
  ]);
  return { subjects: byId(subjects), sections: byId(sections) };
}

export async function readStructure(classes: readonly Class[]): Promise<ClassStructure> {
  const { subjects, sections } = await readSubjectsAndSections(classes);
  const gradeLevels = await database
    .collection('grade_levels')
    .where({ id: oneOf([...sections.values()].map((section) => section.gradeLevelId)) })
    .fetch();
  return { subjects, sections, gradeLevels: byId(gradeLevels) };
}

function toCard(each: Class, structure: ClassStructure, classDay: ClassDay): TeacherClassCard {
  const subject = structure.subjects.get(each.subjectId);
  const { size, marked, present, flagged } = classDay.counts(each.id);
  return {
    ...each.gradingConfig,
    id: each.id,
    ...classNames(structure, each),
    subjectCode: subject?.code ?? null,
    ...subjectGrading(subject),
    sectionId: each.sectionId,
    schedule: formatClassSchedule(each.meetingDayList, each.startTime, each.endTime),
    meetingDays: each.meetingDayList,
    startTime: each.startTime,
    endTime: each.endTime,
    room: each.room,
    accessMode: each.accessMode as ClassAccessMode,
    size,
    recorded: marked > 0,
    fullyRecorded: size > 0 && marked >= size,
    markedToday: marked,
    presentToday: present,
    openFlags: flagged,
    riskCheckedAt: each.riskEvaluatedAt?.getTime() ?? null,
  };
}

/** What a class is called on every screen. */
export const classNames = (structure: ClassStructure, { subjectId, sectionId }: Class) => ({
  subjectName: structure.subjects.get(subjectId)?.name ?? 'Unknown subject',
  sectionLabel: sectionLabel(structure, sectionId),
});

function sectionLabel({ sections, gradeLevels }: ClassStructure, sectionId: string): string {
  const section = sections.get(sectionId);
  if (!section) return 'Unknown section';
  const gradeLevel = gradeLevels.get(section.gradeLevelId);
  return gradeLevel ? `${gradeLevel.name} – ${section.name}` : section.name;
}

function bySubjectAndSection(a: TeacherClassCard, b: TeacherClassCard): number {
  return compareTexts(a.subjectName, b.subjectName) || compareTexts(a.sectionLabel, b.sectionLabel);
}

/** The school year that screens show: the wanted one, or else the active or the latest. */
export function yearToView(years: readonly SchoolYear[], wantedId: string | null) {
  return years.find(({ id }) => id === wantedId) ?? years.find((year) => year.isActive) ?? years[0];
}

function yearInView(year: SchoolYear | undefined) {
  return {
    schoolYearLabel: year?.label ?? null,
    schoolYearStartsOn: year?.startDate ?? null,
    schoolYearEndsOn: year?.endDate ?? null,
  };
}

const yearChoice = ({ id, label, isActive }: SchoolYear) => ({ id, label, isActive });

const byId = <Record extends { id: string }>(records: readonly Record[]) =>
  new Map(records.map((record) => [record.id, record]));
