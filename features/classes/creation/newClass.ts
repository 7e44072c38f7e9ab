import type { GradingConfig } from '@/domain/grading/gradingConfig';
import type { SubjectGroupId } from '@/domain/grading/subjectGroups';
import type { WeightPreset } from '@/domain/grading/weightPresets';
import type { Weekday } from '@/domain/schedule/weekdays';
import type { ClassAccessMode } from '@/records/access/accessRules';
import type { StructureAuthority } from '@/records/school/structureAuthority';

/** A section and subject that the school has already. */
export type ChosenStructure = { kind: 'chosen'; sectionId: string; subjectId: string };

/** What the teacher typed. What the school has under these names is used, the rest is added. */
export type NamedStructure = {
  kind: 'named';
  subjectName: string;
  subjectCode?: string;
  weightPreset: WeightPreset;
  subjectGroup: SubjectGroupId | null;
  gradeLevelName: string;
  gradeLevelOrder: number;
  sectionName: string;
};

export type NewClassInput = GradingConfig & {
  /** Given by a form, so that a second attempt can't make a second class. */
  classId?: string;
  schoolYearId: string;
  accessMode: ClassAccessMode;
  meetingDays: Weekday[];
  startTime?: string;
  endTime?: string;
  room?: string;
  structure: ChosenStructure | NamedStructure;
};

export type CreateClassResult =
  | { status: 'created'; classId: string }
  | { status: 'duplicate' }
  | { status: 'no-school-year' }
  | { status: 'structure-required'; authority: StructureAuthority }
  | { status: 'structure-missing' };
