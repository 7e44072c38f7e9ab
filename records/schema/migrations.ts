import type { Migration } from '@/platform/database/setUp';
import {
  accountNotices,
  atRiskFlags,
  attendance,
  CLASS_ARCHIVE_COLUMNS,
  CLASS_GRADING_COLUMNS,
  CLASS_RISK_COLUMNS,
  CLASS_SCHEDULE_COLUMNS,
  classes,
  enrollments,
  GRADE_ITEM_ASSESSMENT_COLUMNS,
  gradeComponents,
  gradeItems,
  gradeLevels,
  gradeScores,
  parentContacts,
  SCHOOL_LOGO_COLUMNS,
  STUDENT_AVATAR_COLUMNS,
  SUBJECT_GROUP_COLUMNS,
  schoolDays,
  schoolMemberships,
  schools,
  schoolYears,
  sections,
  students,
  subjects,
  thresholdRules,
} from './tables';

// The tables that each version created, as they were then.

export const V2_TABLES = [
  gradeLevels,
  sections,
  subjects,
  classes,
  students,
  enrollments,
  attendance,
  atRiskFlags,
] as const;
export const V3_TABLES = [schoolYears] as const;
export const V5_TABLES = [gradeComponents, gradeItems, gradeScores] as const;
export const V6_TABLES = [schools] as const;
export const V7_TABLES = [schoolMemberships] as const;
export const V8_TABLES = [thresholdRules, schoolDays, parentContacts] as const;
export const V13_TABLES = [accountNotices] as const;

export const LOCAL_MIGRATIONS: readonly Migration[] = [
  { toVersion: 2, create: V2_TABLES },
  { toVersion: 3, create: V3_TABLES },
  { toVersion: 4, add: [{ table: 'classes', columns: CLASS_SCHEDULE_COLUMNS }] },
  { toVersion: 5, create: V5_TABLES },
  { toVersion: 6, create: V6_TABLES },
  { toVersion: 7, create: V7_TABLES },
  { toVersion: 8, create: V8_TABLES },
  { toVersion: 9, add: [{ table: 'classes', columns: CLASS_ARCHIVE_COLUMNS }] },
  { toVersion: 10, add: [{ table: 'classes', columns: CLASS_RISK_COLUMNS }] },
  { toVersion: 11, add: [{ table: 'subjects', columns: SUBJECT_GROUP_COLUMNS }] },
  {
    toVersion: 12,
    add: [
      { table: 'classes', columns: CLASS_GRADING_COLUMNS },
      { table: 'grade_items', columns: GRADE_ITEM_ASSESSMENT_COLUMNS },
    ],
  },
  { toVersion: 13, create: V13_TABLES },
  {
    toVersion: 14,
    add: [
      { table: 'students', columns: STUDENT_AVATAR_COLUMNS },
      { table: 'schools', columns: SCHOOL_LOGO_COLUMNS },
    ],
  },
];
