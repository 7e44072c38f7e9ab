import { type GradeComponent, isGradeComponent } from '@/domain/grading/gradeComponents';
import type { GradingSystem } from '@/domain/grading/gradingConfig';
import { componentLabel, isValidPeriod, periodLabel } from '@/domain/grading/gradingPeriods';
import type { SubjectGroupId } from '@/domain/grading/subjectGroups';
import { fullName } from '@/domain/people/learnerNames';
import { dateKey } from '@/domain/schedule/dateKeys';
import { oneOf } from '@/platform/database/comparisons';
import { classesByLearner, readRosters } from '@/records/classes/classDay';
import { readTeacherClasses, type TeacherClassCard } from '@/records/classes/teacherClasses';
import { compareTexts } from '@/records/compareTexts';
import { database } from '@/records/database';
import { reasonLabel, riskExplanation } from '@/records/flags/riskTexts';
import type { AtRiskFlag, GradeItem, Student } from '@/records/models';
import { normalizeSearch, type SearchGroup } from './searchRules';

/** One thing that can be found. Its texts are in English or the teacher's own. */
export type SearchRecord = {
  /** Tells records apart across the groups. */
  id: string;
  group: SearchGroup;
  title: string;
  subtitle: string;
  detail?: string;
  /** Its title in normal form. */
  titleTerms: string;
  /** All its texts in normal form. */
  terms: string;
  href: `/${string}`;
  subjectGroup?: SubjectGroupId;
  studentId?: string;
  lrn?: string;
  assessmentComponent?: GradeComponent;
};

type Found = Omit<SearchRecord, 'terms' | 'titleTerms'> & {
  /** Texts by which it is found too, though it doesn't show them. */
  alsoBy?: string | null;
};

/** Folds each text by itself: joined first, "Section G" and "7:30" would make a Grade 7. */
function withTerms({ alsoBy, ...record }: Found): SearchRecord {
  const titleTerms = normalizeSearch(record.title);
  const others = [record.subtitle, record.detail, alsoBy].map((text) =>
    normalizeSearch(text ?? ''),
  );
  return { ...record, titleTerms, terms: [titleTerms, ...others].filter(Boolean).join(' ') };
}

const joined = (...texts: (string | null | undefined)[]) => texts.filter(Boolean).join(' · ');
const classLabel = (card: TeacherClassCard) => joined(card.subjectName, card.sectionLabel);

/** The teacher's current classes with their learners, assessments and open flags. */
export async function readSearchRecords(
  teacherId: string,
  workspaceId: string,
  schoolYearId: string | null,
): Promise<SearchRecord[]> {
  const today = dateKey(new Date());
  const { cards, openFlags } = await readTeacherClasses(
    teacherId,
    today,
    workspaceId,
    schoolYearId,
  );
  const ids = cards.map(({ id }) => id);
  const [places, items] = await Promise.all([
    readRosters(ids, today),
    database
      .collection('grade_items')
      .where({ classId: oneOf(ids), deletedAt: null })
      .fetch(),
  ]);
  const students = await database
    .collection('students')
    .where({ id: oneOf(places.map(({ studentId }) => studentId)), schoolId: workspaceId })
    .fetch();

  const cardOf = new Map(cards.map((card) => [card.id, card]));
  const learnerOf = new Map(students.map((student) => [student.id, student]));
  const classesOf = classesByLearner(cards, places);

  return [
    ...cards.map(classRecord),
    ...students.map((student) => studentRecord(student, classesOf.get(student.id) ?? [])),
    ...items.flatMap((item) => {
      const card = cardOf.get(item.classId);
      return card ? assessmentRecord(item, card) : [];
    }),
    ...openFlags.flatMap((flag) => {
      const [student, card] = [learnerOf.get(flag.studentId), cardOf.get(flag.classId)];
      return student && card ? flagRecord(flag, student, card) : [];
    }),
  ]
    .map(withTerms)
    .sort(byTexts);
}

const byTexts = (a: SearchRecord, b: SearchRecord) =>
  compareTexts(a.title, b.title) ||
  compareTexts(a.subtitle, b.subtitle) ||
  compareTexts(a.id, b.id);

const classRecord = (card: TeacherClassCard): Found => ({
  id: `class:${card.id}`,
  group: 'Classes',
  title: card.subjectName,
  subtitle: card.sectionLabel,
  detail: card.schedule ?? undefined,
  alsoBy: card.subjectCode,
  href: `/classes/${card.id}`,
  subjectGroup: card.subjectGroup,
});

function studentRecord(student: Student, classes: readonly TeacherClassCard[]): Found {
  const { id, lrn, displayName } = student;
  return {
    id: `student:${id}`,
    group: 'Students',
    title: fullName(student),
    subtitle: [...new Set(classes.map(({ sectionLabel }) => sectionLabel))].join(' · '),
    detail: `LRN ${lrn}`,
    alsoBy: displayName,
    href: `/students/${id}?classId=${classes[0]?.id}`,
    studentId: id,
    lrn,
  };
}

function assessmentRecord(item: GradeItem, card: TeacherClassCard): Found {
  const { gradingSystem } = card;
  const component = isGradeComponent(item.component) ? item.component : undefined;
  return {
    id: `assessment:${item.id}`,
    group: 'Assessments',
    title: item.name,
    subtitle: classLabel(card),
    detail: joined(
      component && componentLabel(gradingSystem, component),
      periodOf(gradingSystem, item.quarter),
      item.itemDate,
    ),
    alsoBy: periodOf(gradingSystem, item.quarter, true),
    href: `/classes/${card.id}/items/${item.id}`,
    assessmentComponent: component,
  };
}

/** Another phone can leave an assessment in a period that the class's grading no longer has. */
const periodOf = (system: GradingSystem, period: number, short = false) =>
  isValidPeriod(system, period) ? periodLabel(system, period, short) : null;

const flagRecord = (flag: AtRiskFlag, student: Student, card: TeacherClassCard): Found => ({
  id: `flag:${flag.id}`,
  group: 'At-Risk Flags',
  title: student.displayName,
  subtitle: joined(reasonLabel(flag.reason), classLabel(card)),
  detail: riskExplanation(flag.reason, flag.details),
  href: `/students/${student.id}?classId=${card.id}`,
  studentId: student.id,
});
