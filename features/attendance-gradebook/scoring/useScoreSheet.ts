import { useState } from 'react';
import { useIsOffline } from '@/backend/connectivity/connectivityStore';
import { counted } from '@/domain/counted';
import { failureMessage } from '@/domain/messages/failureMessage';
import { useGradeScoreDraft } from '@/records/drafts/gradeScoreDraftStore';
import { scoreDraft } from '@/records/drafts/scoreDraft';
import { useScreenDraft } from '@/records/drafts/useScreenDraft';
import { useToast } from '@/shell/toasts/toastStore';
import { useDraftSaving } from '../useDraftSaving';
import type { ItemSheet } from './readItemSheet';
import { NotEnrolledError, saveScores } from './saveScores';
import { changedScores, enteredScores, type ScoreTexts, sumUpSheet } from './sheetScores';

export type SheetLearner = { studentId: string; name: string; lrn: string };

type ScoreSheetOptions = {
  sheet: ItemSheet;
  learners: readonly SheetLearner[];
  /** Some scores can't be: the first of these learners should be shown. */
  onInvalid: (studentIds: readonly string[]) => void;
  onSaved: () => void;
};

/** The scores of an assessment while they are typed, and how they are saved. */
export function useScoreSheet({ sheet, learners, onInvalid, onSaved }: ScoreSheetOptions) {
  const { item, scores } = sheet;
  const toast = useToast();
  const isOffline = useIsOffline();
  const saved = { key: item.id, scores };
  const { isUnsaved, noteStored, isChangedSince, drop } = useScreenDraft(
    scoreDraft,
    item.id,
    saved,
  );
  const [refused, setRefused] = useState<{ texts: ScoreTexts; count: number } | null>(null);
  const [wasRefused, setWasRefused] = useState(false);
  const isAsRefused = useGradeScoreDraft(
    ({ key, values }) => key === item.id && values === refused?.texts,
  );
  const studentIds = learners.map(({ studentId }) => studentId);

  /** Sums up the fields as they are now: a key may have been pressed since they were drawn. */
  const sumUp = () => sumUpSheet(studentIds, useGradeScoreDraft.getState().values, item.maxScore);

  /** Whether anything has changed but scores of learners who have left the class: no save takes those. */
  function hasChanges() {
    const { key, values, initialScores } = useGradeScoreDraft.getState();
    const entries = enteredScores(studentIds, values, initialScores);
    return key === item.id && changedScores(entries, initialScores).length > 0;
  }

  function tellSaved(count: number) {
    setWasRefused(false);
    toast(savedMessage(count, isOffline), isOffline ? 'offline' : undefined);
  }

  function refuse(reason: unknown) {
    setWasRefused(true);
    const message = failureMessage(reason, 'Could not save the scores.');
    const late = reason instanceof NotEnrolledError ? reason.studentIds : [];
    const names = learners.filter(({ studentId }) => late.includes(studentId));
    toast(message, { tone: 'error', description: enrolledLater(names, item.itemDate !== null) });
  }

  const save = useDraftSaving({
    key: item.id,
    async write(userId) {
      const draft = useGradeScoreDraft.getState();
      const { values, initialScores } = draft;
      const { invalidIds } = sumUp();
      if (invalidIds.length > 0) {
        setWasRefused(true);
        setRefused({ texts: values, count: invalidIds.length });
        onInvalid(invalidIds);
        return null;
      }
      const entries = enteredScores(studentIds, values, initialScores);
      if (entries.length === 0) {
        toast('Enter at least one score.', 'error');
        return null;
      }
      await saveScores(item.id, changedScores(entries, initialScores), userId);
      return { draft, tell: () => tellSaved(entries.length) };
    },
    tellFailure: refuse,
    noteStored,
    isChangedSince,
    drop,
    onSaved,
  });

  return {
    isOffline,
    isUnsaved,
    /**
     * Whether a change of the assessment has to wait for the scores. After a refused save it may be what
     * they need.
     */
    holdsChanges: () => !wasRefused && hasChanges(),
    /** How many scores the last save refused; null once anything was typed since. */
    refusedCount: refused && isAsRefused ? refused.count : null,
    sumUp,
    save,
  };
}

function savedMessage(saved: number, isOffline: boolean): string {
  const scores = counted(saved, 'score');
  return isOffline
    ? `${scores} saved on this device. They will sync when you are back online.`
    : `${scores} saved on this device. Ready to sync.`;
}

const MOST_NAMES = 3;

function enrolledLater(learners: readonly SheetLearner[], isDated: boolean): string | undefined {
  if (learners.length === 0) return undefined;
  const names = learners.slice(0, MOST_NAMES).map(({ name }) => name);
  const rest = learners.length - names.length;
  const late = `Enrolled later: ${names.join('; ')}${rest > 0 ? ` and ${rest} more` : ''}`;
  return isDated ? `${late}\nChange or remove the assessment’s date to save these scores.` : late;
}
