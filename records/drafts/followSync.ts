import { type KeptDraft, reviseDrafts } from './keptDrafts';
import { registerDraft } from './registerDraft';
import { scoreDraft } from './scoreDraft';
import type { DraftKind, DraftState } from './useScreenDraft';

/** Longer than a vacation. */
const KEPT_MS = 120 * 24 * 60 * 60 * 1000;

/**
 * Drops unsaved work whose class or assessment the server has deleted, and what nobody has touched for
 * four months since a sync first found it: by the server's clock and by the phone's, since either may be
 * wrong for once.
 */
export function ageDrafts(clocksMs: readonly number[], deletedIds: ReadonlySet<string>): void {
  reviseDrafts((draft, subject) => {
    if (deletedIds.has('classId' in subject ? subject.classId : subject.itemId)) return null;
    if (draft.foundAt === null) return { ...draft, foundAt: Math.max(...clocksMs) };
    return Math.min(...clocksMs) - draft.foundAt > KEPT_MS ? null : draft;
  });
}

/** The draft with the ids of learners replaced; the same one when it holds none of them. */
function renameLearners<Draft>(draft: Draft, newIds: ReadonlyMap<string, string>): Draft {
  const text = JSON.stringify(draft);
  const renamed = [...newIds].reduce((all, [id, newId]) => all.replaceAll(id, newId), text);
  return renamed === text ? draft : JSON.parse(renamed);
}

function renameInStore<State extends DraftState, Saved>(
  { content, useStore }: DraftKind<State, Saved>,
  newIds: ReadonlyMap<string, string>,
): void {
  const unsaved = content.safeParse(useStore.getState()).data;
  const renamed = unsaved && renameLearners(unsaved, newIds);
  if (renamed && renamed !== unsaved) useStore.setState(renamed);
}

/** Gives the unsaved marks and scores of learners who were entered twice to those who were kept. */
export function followKeptLearners(keptIds: ReadonlyMap<string, string>): void {
  reviseDrafts((kept): KeptDraft => {
    const draft = renameLearners(kept.draft, keptIds);
    return draft === kept.draft ? kept : { ...kept, draft };
  });
  renameInStore(registerDraft, keptIds);
  renameInStore(scoreDraft, keptIds);
}
