/*
 * Builds last year's copy of a class from today's rows on the server: a school year that isn't
 * active, a section in it, the class, and an enrolment for each learner asked for. The copies get
 * new ids and point at each other by them, and all go up in one push that has to be applied.
 */
import { push, sendable } from '@/devserver/testing/syncCalls';
import { makeTeacherClient } from '@/devserver/testing/testClient';
import { expect } from './fixtures';
import { classAddress, readServer } from './serverRecords';

/** A class of the teacher's as it was a year ago, with some of today's learners still enrolled. */
export async function addEarlierYear(
  backendUrl: string,
  subject: string,
  studentIds: unknown[] = [],
) {
  const address = await classAddress(backendUrl, subject);
  const find = async (table: string, column: string, value: unknown) => {
    const row = (await readServer(backendUrl, table)).find((known) => known[column] === value);
    if (!row) throw new Error(`There is no such row in ${table}.`);
    return row;
  };
  const schoolClass = await find('classes', 'id', address.split('/').at(-1));
  const section = await find('sections', 'id', schoolClass.section_id);
  const year = sendable(await find('school_years', 'id', schoolClass.school_year_id), {
    ...{ id: crypto.randomUUID(), label: '2025-2026', is_active: false },
    ...{ start_date: '2025-06-16', end_date: '2026-03-31' },
  });
  const created = { id: crypto.randomUUID(), school_year_id: year.id };
  const earlierSection = sendable(section, created);
  const earlierClass = { id: crypto.randomUUID(), section_id: earlierSection.id };
  // Starts from the first enrolment found for the learner; a learner without one makes the whole
  // call fail.
  const enrolments = studentIds.map(async (id) =>
    sendable(await find('enrollments', 'student_id', id), {
      ...{ id: crypto.randomUUID(), class_id: earlierClass.id, enrolled_at: '2025-06-16' },
    }),
  );
  // Spreading earlierClass last gives the class its own id; created alone would give it the
  // section's.
  const changes = {
    school_years: { created: [year] },
    sections: { created: [earlierSection] },
    classes: { created: [sendable(schoolClass, { ...created, ...earlierClass })] },
    enrollments: { created: await Promise.all(enrolments) },
  };
  expect(await push(await makeTeacherClient(backendUrl), changes)).toBe('applied');
}
