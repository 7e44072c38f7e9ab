import { z } from 'zod';
import { appLifecycle } from '@/platform/appLifecycle';
import { systemClock } from '@/platform/clock';
import { database, type LocalBlock } from '../database';

/**
 * Unsaved work of the open account, kept with its records until it is saved or discarded. All of it
 * is in memory too, so that a screen opens with it at once.
 */

const STORAGE_KEY = 'elom_draft_v1:';
const WRITTEN_AFTER_MS = 800;

/** A sort of draft, as far as keeping it goes. */
export type KeptKind<State> = {
  /** A register goes by class id, colon and date, scores by the id of their assessment. */
  name: 'register' | 'scores';
  /** What is kept of the state. */
  content: z.ZodType<Partial<State>>;
  /** Whether saving the draft would change anything. */
  isWork: (draft: State) => boolean;
};

export type KeptDraft = z.infer<typeof keptDraftSchema>;

const keptDraftSchema = z.object({
  draft: z.unknown(),
  isWork: z.boolean(),
  /** When the draft last changed, by this phone's clock. */
  changedAt: z.number(),
  /** When a sync first found it, by the server's clock. */
  foundAt: z.number().nullable(),
});

/** What is stored, by its key in the database. */
let stored = new Map<string, KeptDraft>();
/** What is to be written: a draft in its latest state, or null where one is gone. */
const changes = new Map<string, (() => KeptDraft) | null>();
/** Drafts whose save is under way. What is written of them meanwhile would outlast it. */
const inSaving = new Set<string>();

let stopKeeping: (() => void) | null = null;
let cancelWrite: (() => void) | null = null;
/** The write under way. */
let writing: Promise<void> | null = null;

type NamedKind = Pick<KeptKind<unknown>, 'name'>;

const storageKey = ({ name }: NamedKind, key: string) => `${STORAGE_KEY}${name}:${key}`;

function planWrite(): void {
  if (!stopKeeping || cancelWrite) return;
  // What can't be written now is planned again.
  cancelWrite = systemClock.after(WRITTEN_AFTER_MS, () => writeDrafts().catch(() => undefined));
}

/** Writes what waits, once the write under way has ended. */
async function writeDrafts(): Promise<void> {
  // What an earlier write could not store waits again afterwards.
  while (writing) await writing.catch(() => undefined);
  if (!stopKeeping) return;
  cancelWrite?.();
  cancelWrite = null;
  const due = [...changes].filter(([key]) => !inSaving.has(key));
  if (due.length === 0) return;
  writing = writeEntries(due.map(([key, change]) => [key, change?.() ?? null]));
  try {
    await writing;
  } finally {
    writing = null;
  }
}

async function writeEntries(entries: readonly [string, KeptDraft | null][]): Promise<void> {
  for (const [key, entry] of entries) {
    changes.delete(key);
    if (entry) stored.set(key, entry);
    else stored.delete(key);
  }
  try {
    await database.write(async ({ keyValues }) => {
      for (const [key, entry] of entries) {
        await (entry ? keyValues.set(key, entry) : keyValues.remove(key));
      }
    });
  } catch (error) {
    for (const [key, entry] of entries) {
      if (!changes.has(key)) changes.set(key, entry && (() => entry));
    }
    planWrite();
    throw error;
  }
}

/** Notes the draft as it is now. It is written within a second, or when the app leaves the front. */
export function keepDraft<State>(kind: KeptKind<State>, key: string, draft: State): void {
  const changedAt = systemClock.now();
  changes.set(storageKey(kind, key), () => ({
    draft: kind.content.parse(draft),
    isWork: kind.isWork(draft),
    changedAt,
    foundAt: null,
  }));
  planWrite();
}

/** Lets go of a draft that is empty, discarded or saved. */
export function forgetDraft(kind: NamedKind, key: string): void {
  const entry = storageKey(kind, key);
  if (stored.has(entry)) {
    changes.set(entry, null);
    planWrite();
  } else {
    changes.delete(entry);
  }
}

function latest(storedKey: string): KeptDraft | null {
  const change = changes.get(storedKey);
  return (change === undefined ? stored.get(storedKey) : change?.()) ?? null;
}

/** The draft as the teacher left it; null when nothing of it is unsaved. */
export function recallDraft<State>(kind: KeptKind<State>, key: string): Partial<State> | null {
  const kept = latest(storageKey(kind, key));
  return (kept && kind.content.safeParse(kept.draft).data) ?? null;
}

/**
 * Runs the write block that saves a draft, or removes what it belongs to. What was kept of it goes
 * in the same transaction; what the teacher changes meanwhile is kept anew.
 */
export async function writeDraft<Result>(
  kind: NamedKind,
  key: string,
  work: (block: LocalBlock) => Promise<Result>,
): Promise<Result> {
  const entry = storageKey(kind, key);
  const change = changes.get(entry);
  inSaving.add(entry);
  try {
    const result = await database.write(async (block) => {
      const done = await work(block);
      if (stored.has(entry)) await block.keyValues.remove(entry);
      return done;
    });
    stored.delete(entry);
    if (changes.get(entry) === change) changes.delete(entry);
    return result;
  } finally {
    inSaving.delete(entry);
    if (changes.size > 0) planWrite();
  }
}

/** Reads the drafts of the account whose database has been opened. */
export async function openKeptDrafts(): Promise<void> {
  if (stopKeeping) return;
  stored = await readStored();
  changes.clear();
  stopKeeping = appLifecycle.subscribe((isActive) => {
    if (!isActive) writeDrafts().catch(() => undefined);
  });
}

/** Writes what waits, before another database is opened. From then on nothing is kept. */
export async function closeKeptDrafts(): Promise<void> {
  if (!stopKeeping) return;
  await writeDrafts();
  stopKeeping();
  stopKeeping = null;
  cancelWrite?.();
  cancelWrite = null;
  changes.clear();
  stored.clear();
}

async function readStored(): Promise<Map<string, KeptDraft>> {
  const entries = await database.keyValues.beginningWith(STORAGE_KEY);
  return new Map(
    [...entries].flatMap(([key, value]) => {
      const entry = keptDraftSchema.safeParse(value).data;
      return entry ? [[key, entry] as const] : [];
    }),
  );
}

/** What a draft belongs to: the register of a class on a day, or an assessment. */
export type DraftSubject = { classId: string; date: string } | { itemId: string };

function subjectOf(storedKey: string): DraftSubject {
  const [kind, id = '', date] = storedKey.slice(STORAGE_KEY.length).split(':');
  return kind === 'register' && date ? { classId: id, date } : { itemId: id };
}

/** How many registers and score sheets hold unsaved work, and which of them changed last. */
export async function countUnsavedWork(): Promise<{ count: number; last: DraftSubject | null }> {
  await writeDrafts();
  const unsaved = [...(await readStored())]
    .filter(([, { isWork }]) => isWork)
    .sort(([, a], [, b]) => b.changedAt - a.changedAt);
  return { count: unsaved.length, last: unsaved[0] ? subjectOf(unsaved[0][0]) : null };
}

/** Changes what is kept, draft by draft; null drops one. */
export function reviseDrafts(
  revise: (draft: KeptDraft, subject: DraftSubject) => KeptDraft | null,
): void {
  for (const key of new Set([...stored.keys(), ...changes.keys()])) {
    const draft = latest(key);
    if (!draft || inSaving.has(key)) continue;
    const revised = revise(draft, subjectOf(key));
    if (revised !== draft) changes.set(key, revised && (() => revised));
  }
  if (changes.size > 0) planWrite();
}
