/*
 * Gathers a school's archive for the current teacher: the archived classes, and the enrolments
 * that are over or sit in such a class. It starts from the classes the teacher may read, and looks
 * up titles, enrolments and learners from those alone, so nothing of another class can come in.
 * Titles and enrolments are fetched side by side. The learners have to wait, since their ids are
 * known only once the past enrolments are picked out.
 */
import { fullName } from '@/domain/people/learnerNames';
import { dateKey } from '@/domain/schedule/dateKeys';
import { oneOf } from '@/platform/database/comparisons';
import { canReadClass, currentTeacherId } from '@/records/access/accessRules';
import { readSubjectsAndSections } from '@/records/classes/teacherClasses';
import { compareTexts } from '@/records/compareTexts';
import { database } from '@/records/database';
import type { Class, Student } from '@/records/models';

export type ArchivedClassEntry = { id: string; name: string; section: string; year: string };

export type PastEnrollmentEntry = {
  id: string;
  classId: string;
  studentId: string;
  name: string;
  /** The name as the avatar takes its initials from. */
  avatarName: string;
  subject: string;
  section: string;
  year: string;
  classArchived: boolean;
};

export type ArchiveRecords = {
  classes: ArchivedClassEntry[];
  students: PastEnrollmentEntry[];
};

/**
 * Returned as this same object whenever there are no readable classes, so callers must not change
 * its arrays.
 */
export const EMPTY_ARCHIVE: ArchiveRecords = { classes: [], students: [] };

/** The archived classes of a school, and the enrolments that have ended or belong to them. */
export async function readArchive(schoolId: string): Promise<ArchiveRecords> {
  const today = dateKey();
  const classes = await readReadableClasses(schoolId);
  // Past this point there is at least one class, so no lookup by class, subject or year gets an
  // empty list of ids. The learners have a check of their own below.
  if (classes.length === 0) return EMPTY_ARCHIVE;

  const [titles, enrolments] = await Promise.all([
    readTitles(classes),
    database
      .collection('enrollments')
      .where({ classId: oneOf(classes.map(({ id }) => id)), deletedAt: null })
      .fetch(),
  ]);
  const classOf = new Map(classes.map((each) => [each.id, each]));
  // Date keys such as '2026-01-05' sort as text in calendar order, so plain comparison works.
  // Dropped today counts as ended, dropped tomorrow doesn't unless the class is archived. An
  // enrolment that starts tomorrow is left out in either case.
  const past = enrolments.filter(({ classId, enrolledAt, droppedAt }) => {
    const hasEnded = classOf.get(classId)?.isArchived || (droppedAt && droppedAt <= today);
    return enrolledAt <= today && hasEnded;
  });
  const students = past.length > 0 ? await readStudents(schoolId, past) : new Map();

  // The years are compared with b first, which puts the latest on top: '2026–2027' before
  // '2025–2026'. Equal years fall to the name.
  return {
    classes: classes
      .filter(({ isArchived }) => isArchived)
      .map((each) => {
        const { subject: name, section, year } = titles(each);
        return { id: each.id, name, section, year };
      })
      .sort((a, b) => compareTexts(b.year, a.year) || compareTexts(a.name, b.name)),
    students: past
      .flatMap(({ id, classId, studentId }) => {
        const student: Student | undefined = students.get(studentId);
        const of = classOf.get(classId);
        // A learner who is deleted or of another school isn't in the map. The empty array makes
        // flatMap add nothing for that enrolment.
        if (!student || !of) return [];
        return {
          id,
          classId,
          studentId,
          name: fullName(student),
          avatarName: student.displayName,
          ...titles(of),
          classArchived: of.isArchived,
        };
      })
      .sort(
        (a, b) =>
          compareTexts(a.name, b.name) ||
          compareTexts(b.year, a.year) ||
          compareTexts(a.subject, b.subject),
      ),
  };
}

async function readReadableClasses(schoolId: string): Promise<Class[]> {
  const classes = await database
    .collection('classes')
    .where({ teacherId: currentTeacherId(), schoolId, deletedAt: null })
    .fetch();
  // The filter can't wait for a promise, so the answers are collected first. Promise.all keeps
  // their order, which is why readable[index] belongs to the class at the same index.
  const readable = await Promise.all(classes.map((each) => canReadClass(each)));
  return classes.filter((_each, index) => readable[index]);
}

/**
 * Fetches the names for all classes at once and returns a function that finds those of one class
 * without another query.
 */
async function readTitles(classes: readonly Class[]) {
  const [{ subjects, sections }, years] = await Promise.all([
    readSubjectsAndSections(classes),
    database
      .collection('school_years')
      .where({ id: oneOf(classes.map(({ schoolYearId }) => schoolYearId)), deletedAt: null })
      .fetch(),
  ]);
  const labels = new Map(years.map(({ id, label }) => [id, label]));
  // A name that isn't found becomes '', which the archive rows leave out of their place line.
  return ({ subjectId, sectionId, schoolYearId }: Class) => ({
    subject: subjects.get(subjectId)?.name ?? '',
    section: sections.get(sectionId)?.name ?? '',
    year: labels.get(schoolYearId) ?? '',
  });
}

async function readStudents(
  schoolId: string,
  enrolments: readonly { studentId: string }[],
): Promise<Map<string, Student>> {
  const students = await database
    .collection('students')
    .where({ id: oneOf(enrolments.map(({ studentId }) => studentId)), schoolId, deletedAt: null })
    .fetch();
  return new Map(students.map((student) => [student.id, student]));
}
