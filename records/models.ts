import { type GradingConfig, normalizeGradingConfig } from '@/domain/grading/gradingConfig';
import { listedName } from '@/domain/people/learnerNames';
import { WEEKDAYS, type Weekday } from '@/domain/schedule/weekdays';
import { recordOf } from '@/platform/database/record';
import { jsonObject, readOnlyTime, TIMES, trimmedText } from './propertyKinds';
import { currentTable } from './schema/localSchema';

// One class for each table. Properties carry the columns' names in camel case.

export class ThresholdRule extends recordOf(currentTable('threshold_rules'), TIMES) {}

export class SchoolDay extends recordOf(currentTable('school_days'), TIMES) {}

export class ParentContact extends recordOf(currentTable('parent_contacts'), TIMES) {}

export class AccountNotice extends recordOf(currentTable('account_notices'), {
  ...TIMES,
  details: jsonObject,
}) {}

export class Note extends recordOf(currentTable('notes'), TIMES) {}

export class School extends recordOf(currentTable('schools'), { ...TIMES, name: trimmedText }) {}

export class SchoolMembership extends recordOf(currentTable('school_memberships'), TIMES) {}

export class SchoolYear extends recordOf(currentTable('school_years'), {
  ...TIMES,
  label: trimmedText,
}) {}

export class GradeLevel extends recordOf(currentTable('grade_levels'), {
  ...TIMES,
  name: trimmedText,
}) {}

export class Section extends recordOf(currentTable('sections'), { ...TIMES, name: trimmedText }) {
  get gradeLevel() {
    return this.relation(GradeLevel, this.gradeLevelId);
  }
}

export class Subject extends recordOf(currentTable('subjects'), {
  ...TIMES,
  name: trimmedText,
  code: trimmedText,
}) {}

export class Class extends recordOf(
  currentTable('classes'),
  { ...TIMES, risk_evaluated_at: readOnlyTime },
  {
    grading_system: 'gradingSystemRaw',
    grading_profile: 'gradingProfileRaw',
    grade_scale: 'gradeScaleRaw',
  },
) {
  get section() {
    return this.relation(Section, this.sectionId);
  }

  get subject() {
    return this.relation(Subject, this.subjectId);
  }

  /** Throws the validation failure when the stored values don't go together. */
  get gradingConfig(): GradingConfig {
    return normalizeGradingConfig({
      gradingSystem: this.gradingSystemRaw,
      gradingProfile: this.gradingProfileRaw,
      gradeScale: this.gradeScaleRaw,
    });
  }

  get gradingSystem() {
    return this.gradingConfig.gradingSystem;
  }

  get gradingProfile() {
    return this.gradingConfig.gradingProfile;
  }

  get gradeScale() {
    return this.gradingConfig.gradeScale;
  }

  get meetingDayList(): Weekday[] {
    const codes = (this.meetingDays ?? '').split(',').map((code) => code.trim());
    return codes.filter((code): code is Weekday => WEEKDAYS.some((weekday) => weekday === code));
  }
}

export class Student extends recordOf(currentTable('students'), {
  ...TIMES,
  first_name: trimmedText,
  middle_name: trimmedText,
  last_name: trimmedText,
  suffix: trimmedText,
}) {
  /** The name as lists show it: "Dela Cruz Jr., Juan". */
  get displayName(): string {
    return listedName(this);
  }
}

export class Enrollment extends recordOf(currentTable('enrollments'), TIMES) {
  get class() {
    return this.relation(Class, this.classId);
  }

  get student() {
    return this.relation(Student, this.studentId);
  }
}

export class Attendance extends recordOf(currentTable('attendance'), {
  ...TIMES,
  remarks: trimmedText,
}) {
  get class() {
    return this.relation(Class, this.classId);
  }

  get student() {
    return this.relation(Student, this.studentId);
  }
}

export class AtRiskFlag extends recordOf(currentTable('at_risk_flags'), {
  ...TIMES,
  details: jsonObject,
}) {
  get class() {
    return this.relation(Class, this.classId);
  }

  get student() {
    return this.relation(Student, this.studentId);
  }
}

export class GradeComponentWeight extends recordOf(currentTable('grade_components'), TIMES) {}

export class GradeItem extends recordOf(currentTable('grade_items'), {
  ...TIMES,
  name: trimmedText,
}) {}

export class GradeScore extends recordOf(currentTable('grade_scores'), TIMES) {}

export const ALL_MODELS = [
  ThresholdRule,
  SchoolDay,
  ParentContact,
  AccountNotice,
  Note,
  School,
  SchoolMembership,
  SchoolYear,
  GradeLevel,
  Section,
  Subject,
  Class,
  Student,
  Enrollment,
  Attendance,
  AtRiskFlag,
  GradeComponentWeight,
  GradeItem,
  GradeScore,
] as const;

export type AllModels = typeof ALL_MODELS;
