/*
 * Reads the archived classes of a school that the current teacher may read, with the names that a
 * card shows. They come in the order of the query, as no sorting is added.
 */
import { canReadClass, currentTeacherId } from '@/records/access/accessRules';
import { database } from '@/records/database';

export type ArchivedClassCard = {
  id: string;
  subjectName: string;
  sectionName: string;
  /**
   * ArchivedClassItem offers no restoring when this is set.
   */
  isSchoolManaged: boolean;
};

export async function readArchivedClasses(schoolId: string): Promise<ArchivedClassCard[]> {
  const classes = await database
    .collection('classes')
    .where({ teacherId: currentTeacherId(), schoolId, isArchived: true, deletedAt: null })
    .fetch();
  const cards: ArchivedClassCard[] = [];
  for (const each of classes) {
    // Asked before the lookups, so names are fetched only for classes that will be listed.
    if (!(await canReadClass(each))) continue;
    const [subject, section] = await Promise.all([
      database.collection('subjects').get(each.subjectId),
      database.collection('sections').get(each.sectionId),
    ]);
    cards.push({
      id: each.id,
      subjectName: subject.name,
      sectionName: section.name,
      isSchoolManaged: each.accessMode === 'school_managed',
    });
  }
  return cards;
}
