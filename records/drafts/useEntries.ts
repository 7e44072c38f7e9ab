import { useState } from 'react';
import { same } from '../queries/same';
import { keepChanges } from './keepChanges';

/**
 * What a teacher types over stored values, as plain values. A sync changes only what the teacher
 * hasn't touched. `stored` is missing until it has been read, and for a record that is new. A form that
 * turns to another record says so by `recordId`: nothing typed for the one is kept for the other.
 */
export function useEntries<Entries extends object>(
  stored: Entries | null | undefined,
  blank: Entries,
  recordId: string | null = null,
) {
  const [form, setForm] = useState({ recordId, before: blank, entries: blank });
  const isTurned = form.recordId !== recordId;
  const { before, entries } = isTurned ? { before: blank, entries: blank } : form;
  const now = stored ?? before;
  if (isTurned || !same(now, before)) {
    setForm({ recordId, before: now, entries: keepChanges(entries, before, now) });
  }

  const names = Object.keys(entries) as (keyof Entries)[];
  const changed = names.filter((name) => !same(entries[name], before[name]));
  return {
    entries,
    isChanged: changed.length > 0,
    /** What the teacher has changed, for a save that leaves all else as it is. */
    changes: Object.fromEntries(changed.map((name) => [name, entries[name]])) as Partial<Entries>,
    change: (typed: Partial<Entries>) =>
      setForm((latest) => ({ ...latest, entries: { ...latest.entries, ...typed } })),
  };
}
