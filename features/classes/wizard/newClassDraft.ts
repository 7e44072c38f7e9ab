import {
  type GradeScale,
  type GradingSystem,
  TERM_PROFILES,
  type TermProfile,
} from '@/domain/grading/gradingConfig';
import type { SubjectGroupId } from '@/domain/grading/subjectGroups';
import type { WeightPreset } from '@/domain/grading/weightPresets';
import { PROFILE_LABEL } from '../parts/gradingLabels';
import type { ScheduleEntries } from '../schedule/checkSchedule';

/** What the teacher entered about a class that does not exist yet. */
export type NewClassDraft = ScheduleEntries & {
  /** Names the chosen school by its active school year. */
  schoolYearId: string | null;

  // In the teacher's own workspace, where names are typed.
  subjectName: string;
  subjectCode: string;
  gradeLevel: GradeLevelChoice | null;
  sectionName: string;
  weightPreset: WeightPreset | null;
  /** The illustration, where the teacher chose one. */
  subjectGroup: SubjectGroupId | null;

  // In a school, whose structure they are chosen from.
  subjectId: string | null;
  gradeLevelId: string | null;
  sectionId: string | null;

  gradingSystem: GradingSystem;
  gradingProfile: TermProfile | null;
  gradeScale: GradeScale;
};

export const EMPTY_CLASS_DRAFT: NewClassDraft = {
  schoolYearId: null,
  subjectName: '',
  subjectCode: '',
  gradeLevel: null,
  sectionName: '',
  weightPreset: null,
  subjectGroup: null,
  subjectId: null,
  gradeLevelId: null,
  sectionId: null,
  gradingSystem: 'quarters',
  gradingProfile: null,
  gradeScale: 'adjusted',
  meetingDays: [],
  startTime: '',
  endTime: '',
  room: '',
};

/** The school is chosen for the teacher, so it alone is no work to lose. */
export function hasEntries({
  schoolYearId: _school,
  meetingDays,
  ...entries
}: NewClassDraft): boolean {
  const names = Object.keys(entries) as (keyof typeof entries)[];
  return meetingDays.length > 0 || names.some((name) => entries[name] !== EMPTY_CLASS_DRAFT[name]);
}

export const GRADE_LEVEL_CHOICES = ['7', '8', '9', '10', '11', '12'] as const;
type GradeLevelChoice = (typeof GRADE_LEVEL_CHOICES)[number];

export const COMMON_SUBJECTS: readonly { name: string; preset: WeightPreset }[] = [
  { name: 'Filipino', preset: 'core' },
  { name: 'English', preset: 'core' },
  { name: 'Mathematics', preset: 'stem' },
  { name: 'Science', preset: 'stem' },
  { name: 'Araling Panlipunan', preset: 'core' },
  { name: 'EsP', preset: 'core' },
  { name: 'MAPEH', preset: 'applied' },
  { name: 'TLE', preset: 'applied' },
];

export const TERM_PROFILE_OPTIONS = TERM_PROFILES.map((value) => ({
  value,
  label: PROFILE_LABEL[value],
}));
