import { type Ref, use, useImperativeHandle, useRef, useState } from 'react';
import type { FlatList, TextInput } from 'react-native';
import { useShallow } from 'zustand/react/shallow';
import type { GradingSystem } from '@/domain/grading/gradingConfig';
import { findRows } from '@/domain/people/findRows';
import { systemClock } from '@/platform/clock';
import { useKeyboardHeight } from '@/platform/keyboard';
import { useReduceMotion } from '@/platform/reduceMotion';
import { space } from '@/presentation/tokens/sizes';
import { scoreTexts, useGradeScoreDraft } from '@/records/drafts/gradeScoreDraftStore';
import { ScreenList } from '@/screenkit/page/ScreenList';
import { ScreenFooterContext } from '@/screenkit/page/screenContexts';
import { NoScoreRows } from './NoScoreRows';
import type { ItemSheet } from './readItemSheet';
import { ScoreEntryHeader } from './ScoreEntryHeader';
import { ScoreRow } from './ScoreRow';
import { filterLearners, type ScoreFilter } from './sheetScores';
import type { SheetLearner } from './useScoreSheet';

export type ScoreListHandle = {
  /** Lists everybody again and puts the cursor into a learner's field. */
  goTo: (studentId: string) => void;
};

type ScoreListProps = {
  ref: Ref<ScoreListHandle>;
  sheet: ItemSheet;
  system: GradingSystem;
  learners: readonly SheetLearner[];
  refusedCount: number | null;
  editable: boolean;
};

const ROW_HEIGHT = 82;
/** How long it takes until the list is drawn with all learners again. */
const LISTED_AFTER_MS = 120;

/** The learners of a score sheet. The keyboard's Next goes from one to the next. */
export function ScoreList({
  ref,
  sheet,
  system,
  learners,
  refusedCount,
  editable,
}: ScoreListProps) {
  const { item, scores } = sheet;
  const [search, setSearch] = useState('');
  const [filter, setFilter] = useState<ScoreFilter>('all');
  const [focusedId, setFocusedId] = useState<string | null>(null);
  const { maxScore } = item;
  // What is typed draws the list anew only when it changes who is listed.
  const filtered = useGradeScoreDraft(
    useShallow(({ key, values }) => {
      const texts = key === item.id ? values : scoreTexts(scores);
      return filterLearners(learners, { filter, texts, maxScore, focusedId });
    }),
  );
  const rows = findRows(filtered, search);
  const lastId = rows.at(-1)?.studentId;
  const studentIds = learners.map(({ studentId }) => studentId);

  const { bottomOffset } = use(ScreenFooterContext);
  const { list, onField, enter } = useFieldsOfList(bottomOffset);

  useImperativeHandle(ref, () => ({
    goTo(studentId) {
      setFilter('all');
      setSearch('');
      const index = studentIds.indexOf(studentId);
      systemClock.after(LISTED_AFTER_MS, () => enter(studentId, index, 0.45));
    },
  }));

  function goToNext(studentId: string) {
    const index = rows.findIndex((row) => row.studentId === studentId) + 1;
    const next = rows[index];
    if (next) enter(next.studentId, index, 0.55);
  }

  return (
    <ScreenList
      ref={list}
      data={rows}
      keyExtractor={({ studentId }) => studentId}
      renderItem={({ item: { studentId, name, lrn } }) => (
        <ScoreRow
          itemId={item.id}
          maxScore={maxScore}
          studentId={studentId}
          name={name}
          lrn={lrn}
          savedScore={scores[studentId] ?? null}
          isLast={studentId === lastId}
          editable={editable}
          onField={onField}
          onFocus={setFocusedId}
          onBlur={(id) => setFocusedId((focused) => (focused === id ? null : focused))}
          onNext={goToNext}
        />
      )}
      gap={space[2]}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      // The figures fill the screen at first.
      inSight={4}
      onScrollToIndexFailed={({ index }) =>
        list.current?.scrollToOffset({
          offset: ROW_HEIGHT * Math.max(0, index),
          animated: false,
        })
      }
      ListHeaderComponent={
        <ScoreEntryHeader
          sheet={sheet}
          system={system}
          studentIds={studentIds}
          refusedCount={refusedCount}
          search={search}
          onSearch={setSearch}
          filter={filter}
          onFilter={setFilter}
        />
      }
      ListEmptyComponent={
        <NoScoreRows isRosterEmpty={learners.length === 0} search={search} filter={filter} />
      }
    />
  );
}

/** The fields of the rows that are drawn, and the way into any row's field. */
function useFieldsOfList(footerHeight: number) {
  const list = useRef<FlatList<SheetLearner>>(null);
  const fields = useRef(new Map<string, TextInput>());
  const wantedId = useRef<string | null>(null);
  const keyboardHeight = useKeyboardHeight();
  const reducesMotion = useReduceMotion();

  return {
    list,
    onField(studentId: string, field: TextInput | null) {
      if (!field) {
        fields.current.delete(studentId);
        return;
      }
      fields.current.set(studentId, field);
      if (wantedId.current !== studentId) return;
      wantedId.current = null;
      field.focus();
    },
    /**
     * Puts the cursor into a learner's field and the row at that part of the visible height. The field
     * takes the focus at once: a key pressed before would go into the one before.
     */
    enter(studentId: string, index: number, viewPosition: number) {
      const field = fields.current.get(studentId);
      wantedId.current = field ? null : studentId;
      field?.focus();
      const covered = keyboardHeight.get() + footerHeight;
      list.current?.scrollToIndex({
        index,
        viewPosition,
        viewOffset: -viewPosition * covered,
        // To take the focus ends a scroll under way: a field that is yet to be drawn would stay out of sight.
        animated: field !== undefined && !reducesMotion,
      });
    },
  };
}
