import { assertNoReviewedIdentifier } from '@/backend/sync/review';
import { type StudentInput, type StudentRecord, studentSchema } from '@/domain/people/learner';
import { dateKey } from '@/domain/schedule/dateKeys';
import { currentLanguage } from '@/localisation/locale';
import { formatCopy } from '@/localisation/translate';
import { not } from '@/platform/database/comparisons';
import { requireClassAccess, requireStudentManagement } from '@/records/access/accessRules';
import { database } from '@/records/database';
import type { Student } from '@/records/models';

export type AddStudentResult =
  { ok: true; studentId: string } | { ok: false; reason: 'already-enrolled'; message: string };

/**
 * Enrols a learner today. One whom the school has already, by identifier and name, is taken as
 * saved, but for what was missing; one who was dropped from the class comes back with the first day
 * of enrolment.
 */
export async function addStudentToClass(
  classId: string,
  input: StudentInput,
): Promise<AddStudentResult> {
  const typed = studentSchema.parse(input);
  return database.write(async (block) => {
    const { schoolId } = await requireClassAccess(classId, 'roster', block);
    await assertNoReviewedIdentifier(schoolId, typed.lrn, null, block);
    const students = block.collection('students');
    const [known] = await students.where({ schoolId, lrn: typed.lrn, deletedAt: null }).fetch();
    if (known && !hasSameName(known, typed)) {
      throw new Error(
        formatCopy(
          'That identifier belongs to another saved student, {0}. Check the name and identifier before enrolling them.',
          [known.displayName],
          currentLanguage(),
        ),
      );
    }

    const enrollments = block.collection('enrollments');
    const [enrollment] = known
      ? await enrollments.where({ classId, studentId: known.id, deletedAt: null }).fetch()
      : [];
    if (enrollment && !enrollment.droppedAt) {
      return {
        ok: false,
        reason: 'already-enrolled',
        message: 'This student is already enrolled in the class.',
      };
    }
    // Of a learner entered twice, sync keeps the one that was entered first.
    const entered = { schoolId, createdAt: new Date(), ...identity(typed) };
    const studentId = known?.id ?? (await students.create(entered)).id;
    if (known) await students.update(known.id, completed(known, typed));
    if (enrollment) await enrollments.update(enrollment.id, { droppedAt: null });
    else await enrollments.create({ classId, studentId, enrolledAt: dateKey() });
    return { ok: true, studentId };
  });
}

/** Rewrites who a learner is. What was emptied is cleared. */
export async function updateStudent(studentId: string, input: StudentInput): Promise<void> {
  const typed = studentSchema.parse(input);
  await database.write(async (block) => {
    const { schoolId } = await requireStudentManagement(studentId, block);
    await assertNoReviewedIdentifier(schoolId, typed.lrn, studentId, block);
    const students = block.collection('students');
    const others = students.where({ schoolId, lrn: typed.lrn, deletedAt: null });
    if ((await others.where({ id: not(studentId) }).count()) > 0) {
      throw new Error('Another student in this workspace already uses that identifier.');
    }
    await students.update(studentId, identity(typed));
  });
}

const hasSameName = (known: Student, typed: StudentRecord) =>
  known.firstName.toLocaleLowerCase() === typed.firstName.toLocaleLowerCase() &&
  known.lastName.toLocaleLowerCase() === typed.lastName.toLocaleLowerCase();

/** What is known of a learner, else what is typed now. */
const completed = (known: Student, typed: StudentRecord) => ({
  middleName: known.middleName || typed.middleName,
  suffix: known.suffix || typed.suffix,
  sex: known.sex || typed.sex,
  birthdate: known.birthdate || typed.birthdate,
});

const identity = (typed: StudentRecord) => ({
  lrn: typed.lrn,
  firstName: typed.firstName,
  middleName: typed.middleName ?? null,
  lastName: typed.lastName,
  suffix: typed.suffix ?? null,
  sex: typed.sex ?? null,
  birthdate: typed.birthdate ?? null,
});
