import type { RiskSeverity } from '@/domain/grading/riskFindings';
import { formatClassSchedule } from '@/domain/schedule/scheduleTexts';
import { oneOf } from '@/platform/database/comparisons';
import { canManageSchoolStudents, canReadClass } from '@/records/access/accessRules';
import {
  type ClassStructure,
  classNames,
  readSchoolYears,
  readStructure,
  yearToView,
} from '@/records/classes/teacherClasses';
import { compareTexts } from '@/records/compareTexts';
import { database } from '@/records/database';
import { criticalThenNewest } from '@/records/flags/atRiskFlags';
import { readClassComponentWeights } from '@/records/gradebook/componentWeights';
import { fieldsOf } from '@/records/gradebook/fieldsOf';
import type { Class, Enrollment, Student } from '@/records/models';
import { subjectGrading } from '@/records/school/subjectGrading';
import { summariseAttendance } from './attendanceSummary';
import { periodGrades, type ScoredItem } from './periodGrades';
import {
  NO_STUDENT,
  type StudentAttendanceRecord,
  type StudentClassContext,
  type StudentDetailModel,
  type StudentOpenFlag,
} from './studentDetail';

/**
 * A learner of the workspace with the record in one class: the wanted one, or else the first that
 * the learner is in, if possible a current one of the viewed school year. A wanted class in which
 * the teacher doesn't have the learner finds nobody.
 */
export async function readStudentDetail(
  studentId: string,
  wantedClassId: string | null,
  workspaceId: string,
  viewedYearId: string | null = null,
): Promise<StudentDetailModel> {
  // What needs nothing of the others is read beside them: on a phone every wait counts.
  const [student, enrollments, recordOfWanted] = await Promise.all([
    database.collection('students').find(studentId),
    readEnrollments(studentId),
    wantedClassId ? readRecord(studentId, wantedClassId) : null,
  ]);
  if (!student || student.deletedAt || student.schoolId !== workspaceId) return NO_STUDENT;
  const classes = await readClasses(student, [...enrollments.keys()]);
  const wanted = classes.find(({ id }) => id === wantedClassId);
  if (wantedClassId && !wanted) return NO_STUDENT;

  const [{ structure, contexts }, weightsOfWanted] = await Promise.all([
    readContexts(student, classes, enrollments, viewedYearId),
    wanted && readClassComponentWeights(wanted),
  ]);
  const schoolClass = wanted ?? classes.find(({ id }) => id === contexts[0]?.id);
  const selectedClass = contexts.find(({ id }) => id === schoolClass?.id);
  if (!schoolClass || !selectedClass) return NO_STUDENT;
  const { marks, items, openFlags } =
    recordOfWanted ?? (await readRecord(studentId, schoolClass.id));
  const weights = weightsOfWanted ?? (await readClassComponentWeights(schoolClass));
  const quarters = periodGrades(items, weights, schoolClass.gradingConfig);

  return {
    found: true,
    id: student.id,
    displayName: student.displayName,
    firstName: student.firstName,
    middleName: student.middleName,
    lastName: student.lastName,
    suffix: student.suffix,
    lrn: student.lrn,
    sex: student.sex,
    birthdate: student.birthdate,
    classes: contexts,
    selectedClassId: selectedClass.id,
    selectedClass,
    weightPreset: subjectGrading(structure.subjects.get(schoolClass.subjectId)).weightPreset,
    attendance: summariseAttendance(marks),
    quarters,
    quartersWithWork: quarters.flatMap((period) => (period.items.length > 0 ? period.quarter : [])),
    openFlags,
  };
}

/** One for each class: where there are several, one that still holds. */
async function readEnrollments(studentId: string): Promise<Map<string, Enrollment>> {
  const enrollments = await database
    .collection('enrollments')
    .where({ studentId, deletedAt: null })
    .fetch();
  const byClass = new Map<string, Enrollment>();
  for (const enrollment of enrollments) {
    const chosen = byClass.get(enrollment.classId);
    if (!chosen || (chosen.droppedAt && !enrollment.droppedAt)) {
      byClass.set(enrollment.classId, enrollment);
    }
  }
  return byClass;
}

async function readClasses({ schoolId }: Student, ids: readonly string[]): Promise<Class[]> {
  const found = await database
    .collection('classes')
    .where({ id: oneOf(ids), schoolId, deletedAt: null })
    .fetch();
  const readable = await Promise.all(found.map((each) => canReadClass(each)));
  return found.filter((_, index) => readable[index]);
}

async function readContexts(
  student: Student,
  classes: readonly Class[],
  enrollments: ReadonlyMap<string, Enrollment>,
  viewedYearId: string | null,
) {
  const [structure, years, managesStudents] = await Promise.all([
    readStructure(classes),
    readSchoolYears([student.schoolId]),
    canManageSchoolStudents(student.schoolId),
  ]);
  const yearInView = yearToView(years, viewedYearId);
  const contexts = classes.map((each) => {
    const schoolYear = years.find(({ id }) => id === each.schoolYearId);
    return {
      ...toContext(each, enrollments.get(each.id) as Enrollment, structure),
      canEdit: managesStudents && each.accessMode === 'teacher_managed' && !each.isArchived,
      schoolYearLabel: schoolYear?.label ?? null,
      isCurrent: !each.isArchived && (!yearInView || each.schoolYearId === yearInView.id),
    };
  });
  return { structure, contexts: contexts.sort(compareContexts) };
}

function toContext(each: Class, enrollment: Enrollment, structure: ClassStructure) {
  return {
    ...each.gradingConfig,
    id: each.id,
    enrollmentId: enrollment.id,
    ...classNames(structure, each),
    subjectCode: structure.subjects.get(each.subjectId)?.code ?? null,
    schedule: formatClassSchedule(each.meetingDayList, each.startTime, each.endTime),
    room: each.room,
    isArchived: each.isArchived,
    enrolledAt: enrollment.enrolledAt,
    droppedAt: enrollment.droppedAt,
    riskCheckedAt: each.riskEvaluatedAt?.getTime() ?? null,
  };
}

const compareContexts = (a: StudentClassContext, b: StudentClassContext) =>
  Number(a.droppedAt !== null) - Number(b.droppedAt !== null) ||
  Number(b.isCurrent) - Number(a.isCurrent) ||
  compareTexts(a.subjectName, b.subjectName) ||
  compareTexts(a.sectionLabel, b.sectionLabel);

/** What is recorded of the learner in a class. */
async function readRecord(studentId: string, classId: string) {
  const [marks, items, openFlags] = await Promise.all([
    database.sql<StudentAttendanceRecord>(MARKS, [studentId, classId]),
    readItems(studentId, classId),
    readOpenFlags(studentId, classId),
  ]);
  return { marks, items, openFlags };
}

const MARKS = `
  SELECT id, date, status, remarks FROM attendance
  WHERE student_id = ? AND class_id = ? AND deleted_at IS NULL ORDER BY rowid`;

/** The learner's scores. Of two rows for one assessment the later counts, even without a score. */
const SCORES = `
  SELECT grade_item_id AS itemId, score FROM grade_scores
  WHERE student_id = ? AND deleted_at IS NULL
    AND grade_item_id IN (SELECT id FROM grade_items WHERE class_id = ? AND deleted_at IS NULL)
  ORDER BY rowid`;

async function readItems(studentId: string, classId: string): Promise<ScoredItem[]> {
  const [items, rows] = await Promise.all([
    database.collection('grade_items').where({ classId, deletedAt: null }).fetch(),
    database.sql<{ itemId: string; score: number | null }>(SCORES, [studentId, classId]),
  ]);
  const scores = new Map(rows.map(({ itemId, score }) => [itemId, score]));
  return items.map((item) => ({
    id: item.id,
    ...fieldsOf(item),
    score: scores.get(item.id) ?? null,
  }));
}

async function readOpenFlags(studentId: string, classId: string): Promise<StudentOpenFlag[]> {
  const flags = await database
    .collection('at_risk_flags')
    .where({ studentId, classId, resolvedAt: null, deletedAt: null })
    .fetch();
  return flags.sort(criticalThenNewest).map(({ id, reason, severity, details, flaggedAt }) => ({
    id,
    reason,
    severity: severity as RiskSeverity,
    details,
    flaggedAt: flaggedAt.getTime(),
  }));
}
