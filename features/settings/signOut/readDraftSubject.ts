import { database } from '@/records/database';
import type { DraftSubject } from '@/records/drafts/keptDrafts';

/** What the teacher calls a register or a score sheet: by the class and its day, or its assessment. */
export type DraftName = { className: string } & ({ date: string } | { assessment: string });

/** Names what a draft is about; none when its class or assessment is no longer on the phone. */
export async function readDraftSubject(subject: DraftSubject): Promise<DraftName | null> {
  const item =
    'itemId' in subject ? await database.collection('grade_items').find(subject.itemId) : null;
  const classId = 'classId' in subject ? subject.classId : item?.classId;
  const cls = classId ? await database.collection('classes').find(classId) : null;
  if (!cls) return null;
  const [subjectTaught, section] = await Promise.all([
    database.collection('subjects').find(cls.subjectId),
    database.collection('sections').find(cls.sectionId),
  ]);
  const className = [subjectTaught?.name, section?.name].filter(Boolean).join(' · ');
  if ('date' in subject) return { className, date: subject.date };
  return item && { className, assessment: item.name };
}
