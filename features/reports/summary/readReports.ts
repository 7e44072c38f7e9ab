import type { GradingSystem } from '@/domain/grading/gradingConfig';
import { isValidPeriod } from '@/domain/grading/gradingPeriods';
import { isPassing } from '@/domain/grading/passingGrade';
import { dateKey } from '@/domain/schedule/dateKeys';
import { readRosters } from '@/records/classes/classDay';
import type { TeacherClassCard } from '@/records/classes/teacherClasses';
import { readCachedTeacherClasses } from '@/records/classes/useTeacherClasses';
import { database } from '@/records/database';
import { readCachedGradeBook } from '@/records/gradebook/useGradeBook';
import { readCached } from '@/records/queries/queryCache';
import { addMarks, countMarks } from './countMarks';
import { NO_REPORTS, type ReportClassRow, type ReportSummary } from './reportSummary';
import { addGrades, sumGrades } from './sumGrades';

/**
 * The attendance up to today, the grades of one period and the open flags of the teacher's current
 * classes. Without a school year to view, the active one is summed up.
 */
export async function readReports(
  teacherId: string,
  period: number,
  workspaceId: string,
  gradingSystem: GradingSystem = 'quarters',
  schoolYearId: string | null = null,
): Promise<ReportSummary> {
  if (!isValidPeriod(gradingSystem, period)) throw new Error('Choose a valid grading period.');
  const today = dateKey(new Date());
  const { cards, openFlags, schoolYearLabel } = await readCachedTeacherClasses(
    teacherId,
    workspaceId,
    schoolYearId,
  );
  const availableGradingSystems = [...new Set(cards.map((card) => card.gradingSystem))];
  const selected = cards.filter((card) => card.gradingSystem === gradingSystem);
  const about = { gradingSystem, availableGradingSystems, schoolYearLabel };
  if (selected.length === 0) return { ...NO_REPORTS, ...about };

  const ids = selected.map(({ id }) => id);
  const places = await readRosters(ids, today);

  const classes: ReportClassRow[] = [];
  const failing = new Set<string>();
  // One class at a time: the browser has a single connection, and a save gets its turn in between.
  for (const card of selected) {
    const learners = learnersIn(places.filter(({ classId }) => classId === card.id));
    const grades = await readGrades(card.id, period, learners);
    for (const { studentId, grade } of grades) if (!isPassing(grade)) failing.add(studentId);
    classes.push({
      ...identityOf(card),
      studentCount: learners.size,
      ...(await marksOf(card.id, today)),
      ...sumGrades(grades.map(({ grade }) => grade)),
    });
  }

  const flags = openFlags.filter(({ classId }) => ids.includes(classId));
  const criticalFlags = flags.filter(({ severity }) => severity === 'critical').length;
  return {
    ...about,
    classes,
    studentCount: learnersIn(places).size,
    enrollmentCount: places.length,
    ...addMarks(classes),
    ...addGrades(classes),
    failing: failing.size,
    criticalFlags,
    warningFlags: flags.length - criticalFlags,
    atRiskStudents: learnersIn(flags).size,
    quartersWithWork: await readPeriodsWithWork(ids, gradingSystem),
  };
}

/** Reads the marks apart from the grades: another period has the same attendance. */
const marksOf = (classId: string, today: string) =>
  readCached('class-marks', `${classId}:${today}`, ['attendance', 'students'], () =>
    countMarks(classId, today),
  );

const learnersIn = (places: readonly { studentId: string }[]) =>
  new Set(places.map(({ studentId }) => studentId));

const identityOf = (card: TeacherClassCard) => ({
  id: card.id,
  gradingSystem: card.gradingSystem,
  gradingProfile: card.gradingProfile,
  gradeScale: card.gradeScale,
  subjectName: card.subjectName,
  subjectCode: card.subjectCode,
  subjectGroup: card.subjectGroup,
  sectionLabel: card.sectionLabel,
  openFlags: card.openFlags,
});

/** The grades that the class's gradebook shows, of those who are enrolled by today. */
async function readGrades(classId: string, period: number, enrolled: ReadonlySet<string>) {
  const { learners } = await readCachedGradeBook(classId, period);
  return learners.flatMap(({ id, quarterlyGrade }) =>
    quarterlyGrade !== null && enrolled.has(id) ? { studentId: id, grade: quarterlyGrade } : [],
  );
}

const PERIODS_WITH_WORK = `
  SELECT DISTINCT quarter FROM grade_items
  WHERE class_id IN (SELECT value FROM json_each(?)) AND deleted_at IS NULL
  ORDER BY quarter`;

/** The periods in which the classes have assessments, the earliest first. */
export async function readPeriodsWithWork(
  classIds: readonly string[],
  gradingSystem: GradingSystem,
) {
  const periods = await database.sql<{ quarter: number }>(PERIODS_WITH_WORK, [
    JSON.stringify(classIds),
  ]);
  return periods
    .map(({ quarter }) => quarter)
    .filter((quarter) => isValidPeriod(gradingSystem, quarter));
}
