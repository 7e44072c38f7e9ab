import type { LocalBlock } from '@/records/database';

/** The workspace of the teacher "me": Mathematics and Art in quarters, and Mathematics in terms. */
export async function addReportedClasses(block: LocalBlock): Promise<void> {
  await block.collection('schools').createAll([{ id: 'home', isPersonal: true }]);
  await block
    .collection('school_years')
    .createAll([{ id: 'year', schoolId: 'home', label: '2026–2027', isActive: true }]);
  await block.collection('subjects').createAll([
    { id: 'art', schoolId: 'home', name: 'Art', weightPreset: 'core' },
    { id: 'math', schoolId: 'home', name: 'Mathematics', weightPreset: 'core' },
  ]);
  await block.collection('sections').createAll([{ id: 'rose', name: 'Rose' }]);
  const own = {
    schoolId: 'home',
    schoolYearId: 'year',
    teacherId: 'me',
    accessMode: 'teacher_managed',
    sectionId: 'rose',
  };
  const terms = {
    gradingSystemRaw: 'terms',
    gradingProfileRaw: 'ks23_academic',
    gradeScaleRaw: 'adjusted',
  };
  await block.collection('classes').createAll([
    { ...own, id: 'math', subjectId: 'math' },
    { ...own, id: 'art', subjectId: 'art' },
    { ...own, id: 'terms', subjectId: 'math', ...terms },
  ]);
}

/** Asks for the file of all classes in quarters. */
export const EXPORT_REQUEST = {
  teacherId: 'me',
  workspaceId: 'home',
  workspaceName: 'Home',
  schoolYearId: null,
  quarter: 1,
  classId: null,
};
