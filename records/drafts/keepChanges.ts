import { same } from '../queries/same';

/** A field that was emptied, or holds only spaces, holds the same as one that was never filled. */
const contentOf = (value: unknown) =>
  typeof value === 'string' && value.trim() === '' ? undefined : value;

/**
 * What the teacher has changed in a draft since `before`, and all else as it is stored now. A draft
 * is saved whole: what it holds from before would take back what another phone has changed.
 */
export function keepChanges<Values extends object>(
  draft: Values,
  before: Values,
  now: Values,
): Values {
  const kept = { ...now };
  for (const name of Object.keys({ ...before, ...draft }) as (keyof Values)[]) {
    if (same(contentOf(draft[name]), contentOf(before[name]))) continue;
    if (name in draft) kept[name] = draft[name];
    else delete kept[name];
  }
  // Whoever holds the draft takes a new one for a change.
  return same(kept, draft) ? draft : kept;
}
