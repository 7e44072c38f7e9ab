import type { SubjectGroupId } from '@/domain/grading/subjectGroups';
import type { Weekday } from '@/domain/schedule/weekdays';
import type { ClassSetup } from './classSetup';
import type { NewClassDraft } from './newClassDraft';

/** A class that does not exist yet, as its card shows it. */
export type ClassPreview = {
  group: SubjectGroupId;
  subject: string;
  code: string;
  section: string;
  startTime: string;
  endTime: string;
  days: Weekday[];
};

export function classPreview(draft: NewClassDraft, setup: ClassSetup): ClassPreview {
  return {
    group: setup.subjectGroup,
    subject: setup.subjectLabel,
    code: setup.code,
    section: `${setup.gradeText ?? 'Grade level'} – ${setup.sectionText ?? 'Section'}`,
    startTime: draft.startTime,
    endTime: draft.endTime,
    days: draft.meetingDays,
  };
}
