import { z } from 'zod';
import { assessmentDomainSchema, assessmentPartSchema } from '@/domain/grading/assessmentBuckets';
import { gradeComponentSchema } from '@/domain/grading/gradeComponents';
import {
  gradeScaleSchema,
  gradingSystemSchema,
  termProfileSchema,
} from '@/domain/grading/gradingConfig';
import { quarterSchema } from '@/domain/grading/gradingPeriods';
import { SUBJECT_GROUP_IDS } from '@/domain/grading/subjectGroups';
import { weightPresetSchema } from '@/domain/grading/weightPresets';
import { lrnSchema } from '@/domain/people/lrn';
import { studentAvatarSchema } from '@/domain/people/studentAvatar';
import { calendarDateSchema } from '@/domain/schedule/calendarDates';
import { weekdaySchema } from '@/domain/schedule/weekdays';
import { attendanceStatusSchema } from '@/domain/school/attendance';

const id = z.guid();
const name = z.string().trim().min(1).max(100);
const note = z.string().nullable();
const time = z.string().regex(/^([01]\d|2[0-3]):[0-5]\d(:[0-5]\d)?$/);
const moment = z.iso.datetime({ offset: true });

/**
 * The rows that a phone may send, in the order in which they are applied: parents first. Columns
 * that a phone leaves out for some servers are optional; the server's own ones are unknown here.
 */
export const PUSH_SCHEMAS = {
  school_years: z
    .strictObject({
      id,
      school_id: id,
      label: z.string().trim().min(1).max(40),
      start_date: calendarDateSchema,
      end_date: calendarDateSchema,
      is_active: z.boolean(),
    })
    .refine((year) => year.start_date < year.end_date),
  grade_levels: z.strictObject({
    id,
    school_id: id,
    name,
    level_order: z.int().min(-32768).max(32767),
  }),
  sections: z.strictObject({ id, school_id: id, school_year_id: id, grade_level_id: id, name }),
  subjects: z.strictObject({
    id,
    school_id: id,
    name,
    code: z.string().max(32).nullable(),
    weight_preset: weightPresetSchema,
    subject_group: z.enum(SUBJECT_GROUP_IDS).nullable(),
  }),
  classes: z.strictObject({
    id,
    school_id: id,
    school_year_id: id,
    section_id: id,
    subject_id: id,
    teacher_id: id,
    access_mode: z.enum(['teacher_managed', 'school_managed']),
    meeting_days: z.array(weekdaySchema).nullable(),
    start_time: time.nullable(),
    end_time: time.nullable(),
    room: z.string().max(60).nullable(),
    is_archived: z.boolean(),
    grading_system: gradingSystemSchema.optional(),
    grading_profile: termProfileSchema.nullish(),
    grade_scale: gradeScaleSchema.nullish(),
  }),
  students: z.strictObject({
    id,
    school_id: id,
    lrn: lrnSchema,
    first_name: name,
    middle_name: z.string().max(100).nullable(),
    last_name: name,
    suffix: z.string().max(100).nullable(),
    sex: z.enum(['M', 'F']).nullable(),
    birthdate: calendarDateSchema.nullable(),
    avatar_config: studentAvatarSchema.nullish(),
  }),
  enrollments: z.strictObject({
    id,
    class_id: id,
    student_id: id,
    enrolled_at: calendarDateSchema,
    dropped_at: calendarDateSchema.nullable(),
  }),
  grade_components: z.strictObject({
    id,
    school_id: id,
    subject_id: id,
    component: gradeComponentSchema,
    weight: z.number().min(0).max(100),
  }),
  grade_items: z.strictObject({
    id,
    class_id: id,
    quarter: quarterSchema,
    component: gradeComponentSchema,
    name,
    max_score: z.number().gt(0).max(99999.99),
    item_date: calendarDateSchema.nullable(),
    assessment_part: assessmentPartSchema.nullish(),
    assessment_domain: assessmentDomainSchema.nullish(),
  }),
  grade_scores: z.strictObject({
    id,
    grade_item_id: id,
    student_id: id,
    score: z.number().min(0).nullable(),
    recorded_by: id,
  }),
  attendance: z.strictObject({
    id,
    class_id: id,
    student_id: id,
    date: calendarDateSchema,
    status: attendanceStatusSchema,
    remarks: note,
    recorded_by: id,
  }),
  parent_contacts: z.strictObject({
    id,
    student_id: id,
    full_name: name,
    relationship: z.string().max(60).nullable(),
    mobile_number: z
      .string()
      .regex(/^\+639\d{9}$/)
      .nullable(),
    email: z.email().max(254).nullable(),
    is_primary: z.boolean(),
    consent_given_at: moment.nullable(),
    opted_out: z.boolean(),
    opted_out_at: moment.nullable(),
  }),
};

export type PushableTable = keyof typeof PUSH_SCHEMAS;
export type PushedRow<Table extends PushableTable> = z.output<(typeof PUSH_SCHEMAS)[Table]>;

export const APPLY_ORDER = Object.keys(PUSH_SCHEMAS) as PushableTable[];

export function isPushable(table: string): table is PushableTable {
  return table in PUSH_SCHEMAS;
}
