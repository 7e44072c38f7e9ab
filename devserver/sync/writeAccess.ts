import type { SyncRow } from '@/domain/sync/changeSet';
import { Refusal } from '../http/answers';
import type { Store } from '../store/store';
import type { WireRow } from '../store/wireRows';
import type { PushableTable } from './recordSchemas';
import { classOf, schoolOf } from './references';
import { activeSchoolIds } from './visibleRecords';

/** What a teacher may write. Made before a push is applied, since it remembers archived classes. */
export class WriteAccess {
  private readonly schools: Set<string>;
  private readonly archivedBefore: Set<string>;

  constructor(
    private readonly store: Store,
    private readonly userId: string,
  ) {
    this.schools = activeSchoolIds(store, userId);
    const archived = store.where('classes', (row) => row.is_archived);
    this.archivedBefore = new Set(archived.map(({ id }) => id));
  }

  require(table: PushableTable, row: SyncRow): void {
    if (!this.allows(table, row)) {
      const message = `This account may not write to row ${row.id} of ${table}.`;
      throw new Refusal(403, 'forbidden', message);
    }
  }

  private allows(table: PushableTable, row: SyncRow): boolean {
    switch (table) {
      case 'classes':
        return this.isOwnClass(row);
      case 'enrollments':
      case 'attendance':
      case 'grade_items':
      case 'grade_scores': {
        const parent = classOf(this.store, table, row);
        const isManaged = table !== 'enrollments' || parent?.access_mode === 'teacher_managed';
        return Boolean(parent && isManaged && this.isOpenClass(parent));
      }
      default: {
        const school = this.store.find('schools', schoolOf(this.store, table, row));
        return Boolean(school?.is_personal && this.schools.has(school.id));
      }
    }
  }

  private isOwnClass(row: SyncRow): boolean {
    const isNew = !this.store.find('classes', row.id);
    return (
      row.teacher_id === this.userId &&
      row.access_mode === 'teacher_managed' &&
      (!isNew || this.schools.has(String(row.school_id)))
    );
  }

  private isOpenClass(row: WireRow<'classes'>): boolean {
    const isReadable = row.access_mode === 'teacher_managed' || this.schools.has(row.school_id);
    // Open before or after the push: the last marks of a class may come with its archiving.
    const isOpen = !row.is_archived || !this.archivedBefore.has(row.id);
    return row.teacher_id === this.userId && isReadable && isOpen;
  }
}
