import type { Href } from 'expo-router';
import { counted } from '@/domain/counted';
import type { ScheduleEntry, TodaySchedule } from '@/domain/schedule/todaySchedule';
import type { IconName } from '@/presentation/Icon';
import { classTitle } from '@/records/classes/classTitle';
import type { TeacherClassCard } from '@/records/classes/teacherClasses';
import type { GradeGap } from './homeDetails';
import type { RiskSummary } from './riskSummary';

/** Something unfinished, and where to finish it. */
export type AttentionItem = {
  key: string;
  tone: 'danger' | 'warning' | 'brand';
  icon: IconName;
  /** An English text to translate, as are the detail and the count. */
  title: string;
  detail: string;
  count: string;
  href: Href;
};

export type AttentionInput = {
  today: Pick<TodaySchedule<TeacherClassCard>, 'past'>;
  gradeGaps: readonly GradeGap[];
  classes: readonly TeacherClassCard[];
  risk: RiskSummary;
  /** Today's date key. */
  date: string;
};

/**
 * The most pressing first: learners at a critical risk, registers of classes that are over, other
 * flags, assessments without scores, classes without meeting days.
 */
export function buildAttention(input: AttentionInput): AttentionItem[] {
  const { risk, today, gradeGaps, classes, date } = input;
  const flags = risk.students > 0 ? [flagsItem(risk)] : [];
  const isCritical = risk.critical > 0;
  return [
    ...(isCritical ? flags : []),
    ...registerItems(today.past, date),
    ...(isCritical ? [] : flags),
    ...gradeItems(gradeGaps, classes),
    ...meetingDaysItems(classes),
  ];
}

const classesText = (count: number) => counted(count, 'class', 'classes');

function flagsItem(risk: RiskSummary): AttentionItem {
  const isCritical = risk.critical > 0;
  const across = classesText(risk.classes);
  return {
    key: 'flags',
    tone: isCritical ? 'danger' : 'warning',
    icon: isCritical ? 'risk-critical' : 'at-risk',
    title: 'Review Student Flags',
    detail: isCritical ? `${risk.critical} critical · across ${across}` : `Across ${across}`,
    count: counted(risk.students, 'student'),
    href: '/reports/at-risk',
  };
}

function registerItems(
  past: readonly ScheduleEntry<TeacherClassCard>[],
  date: string,
): AttentionItem[] {
  const unfinished = past
    .filter(({ register }) => register === 'partial' || register === 'none')
    .map(({ cls }) => cls);
  const [first, ...others] = unfinished;
  if (!first) return [];
  const isOne = others.length === 0;
  const unmarked = unfinished.reduce((sum, cls) => sum + cls.size - cls.markedToday, 0);
  return [
    {
      key: isOne ? `register:${first.id}` : 'registers',
      tone: 'warning',
      icon: 'record-attendance',
      title: 'Finish Attendance',
      detail: isOne
        ? classTitle(first)
        : `${counted(unfinished.length, 'earlier class', 'earlier classes')} today`,
      count: `${unmarked} unmarked`,
      href: `/classes/${first.id}/attendance?date=${date}`,
    },
  ];
}

function gradeItems(
  gaps: readonly GradeGap[],
  classes: readonly TeacherClassCard[],
): AttentionItem[] {
  const byId = new Map(classes.map((cls) => [cls.id, cls]));
  return gaps.flatMap(({ classId, itemId, name, missing }) => {
    const cls = byId.get(classId);
    if (!cls) return [];
    return {
      key: `grades:${itemId}`,
      tone: 'warning',
      icon: 'record-grades',
      title: `Record ${name}`,
      detail: classTitle(cls),
      count: `${missing} unscored`,
      href: `/classes/${classId}/items/${itemId}`,
    };
  });
}

function meetingDaysItems(classes: readonly TeacherClassCard[]): AttentionItem[] {
  const unscheduled = classes.filter(({ meetingDays }) => meetingDays.length === 0).length;
  if (unscheduled === 0) return [];
  return [
    {
      key: 'schedules',
      tone: 'brand',
      icon: 'schedule',
      title: 'Add Meeting Days',
      detail: 'Home can only schedule classes that have them',
      count: classesText(unscheduled),
      href: '/classes',
    },
  ];
}
