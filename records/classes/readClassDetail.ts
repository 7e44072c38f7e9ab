import type { RiskSeverity } from '@/domain/grading/riskFindings';
import { attendanceRate } from '@/domain/school/attendanceBreakdown';
import {
  type ClassAccessMode,
  canAccessClassLocally,
  canManageSchoolStudents,
} from '../access/accessRules';
import { compareTexts } from '../compareTexts';
import { database } from '../database';
import { readClassComponentWeights } from '../gradebook/componentWeights';
import type { AtRiskFlag, Class } from '../models';
import { subjectGrading } from '../school/subjectGrading';
import { type ClassDetailModel, EMPTY_CLASS_DETAIL } from './classDetailModel';
import { CURRENT_ENROLLMENTS } from './currentEnrollments';
import { type CurrentLearner, readCurrentLearners } from './currentLearners';
import { FIRST_STATUS } from './firstStatus';
import { classNames, readStructure } from './teacherClasses';

/** The class as it stands today, or the empty one where the teacher can't open it in the workspace. */
export async function readClassDetail(
  classId: string,
  today: string,
  workspaceId: string,
): Promise<ClassDetailModel> {
  const found = await database.collection('classes').find(classId);
  const isHere = found && !found.deletedAt && found.schoolId === workspaceId;
  if (!isHere || !(await canAccessClassLocally(found))) return EMPTY_CLASS_DETAIL;

  const [structure, schoolYear, learners, attendance, flags, componentWeights, isRosterOurs] =
    await Promise.all([
      readStructure([found]),
      database.collection('school_years').find(found.schoolYearId),
      readCurrentLearners(classId),
      readAttendance(classId, today),
      database
        .collection('at_risk_flags')
        .where({ classId, resolvedAt: null, deletedAt: null })
        .fetch(),
      readClassComponentWeights(found),
      mayManageRoster(found),
    ]);
  const subject = structure.subjects.get(found.subjectId);
  const severities = worstFlags(flags, learners);
  const { marks, attended, ...counts } = attendance;

  return {
    ...found.gradingConfig,
    found: true,
    isArchived: found.isArchived,
    canManageRoster: isRosterOurs,
    componentWeights,
    ...classNames(structure, found),
    subjectCode: subject?.code ?? null,
    schoolYearLabel: schoolYear && !schoolYear.deletedAt ? schoolYear.label : null,
    meetingDays: found.meetingDayList,
    startTime: found.startTime,
    endTime: found.endTime,
    schoolId: found.schoolId,
    schoolYearId: found.schoolYearId,
    room: found.room,
    accessMode: found.accessMode as ClassAccessMode,
    subjectGroup: subjectGrading(subject).subjectGroup,
    size: learners.length,
    ...counts,
    flaggedStudents: severities.size,
    riskCheckedAt: found.riskEvaluatedAt?.getTime() ?? null,
    attendanceRate: attendanceRate(attended, marks),
    roster: learners
      .map((learner) => ({ ...learner, flag: severities.get(learner.id) ?? null }))
      .sort((a, b) => compareTexts(a.name, b.name)),
  };
}

/** Lets the database count the marks of a class, which has thousands. */
const ATTENDANCE = `
  WITH marks AS (
    SELECT date, ${FIRST_STATUS} FROM attendance
    WHERE class_id = ?1 AND deleted_at IS NULL
      AND student_id IN (SELECT student_id FROM ${CURRENT_ENROLLMENTS} WHERE class_id = ?1)
    GROUP BY student_id, date)
  SELECT
    count(*) AS marks,
    count(CASE WHEN status IN ('present', 'late') THEN 1 END) AS attended,
    count(DISTINCT date) AS recordedDays,
    count(CASE WHEN date = ?2 THEN 1 END) AS markedToday,
    count(CASE WHEN date = ?2 AND status = 'present' THEN 1 END) AS presentToday,
    count(CASE WHEN date = ?2 AND status = 'late' THEN 1 END) AS lateToday,
    count(CASE WHEN date = ?2 AND status = 'absent' THEN 1 END) AS absentToday,
    count(CASE WHEN date = ?2 AND status = 'excused' THEN 1 END) AS excusedToday
  FROM marks`;

type AttendanceCounts = Pick<
  ClassDetailModel,
  'recordedDays' | 'markedToday' | 'presentToday' | 'lateToday' | 'absentToday' | 'excusedToday'
> & { marks: number; attended: number };

async function readAttendance(classId: string, today: string): Promise<AttendanceCounts> {
  const [counts] = await database.sql<AttendanceCounts>(ATTENDANCE, [classId, today]);
  return counts as AttendanceCounts;
}

async function mayManageRoster({ isArchived, accessMode, schoolId }: Class): Promise<boolean> {
  return !isArchived && accessMode === 'teacher_managed' && canManageSchoolStudents(schoolId);
}

function worstFlags(flags: readonly AtRiskFlag[], learners: readonly CurrentLearner[]) {
  const onRoster = new Set(learners.map(({ id }) => id));
  const worst = new Map<string, RiskSeverity>();
  for (const { studentId, severity } of flags) {
    if (!onRoster.has(studentId)) continue;
    const isCritical = severity === 'critical' || worst.get(studentId) === 'critical';
    worst.set(studentId, isCritical ? 'critical' : 'warning');
  }
  return worst;
}
