import { useRouter } from 'expo-router';
import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { GradingSystem } from '@/domain/grading/gradingConfig';
import { useScreenFocus } from '@/platform/screenFocus';
import { InertView } from '@/platform/views/inertView';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Screen } from '@/screenkit/page/Screen';
import { useToast } from '@/shell/toasts/toastStore';
import { SavingButton } from '../SavingButton';
import { useSavingStore } from '../savingStore';
import type { ItemSheet } from './readItemSheet';
import { ScoreList, type ScoreListHandle } from './ScoreList';
import { type ScoreQuestion, ScoreQuestions } from './ScoreQuestions';
import { type SheetLearner, useScoreSheet } from './useScoreSheet';

type ScoreSheetPageProps = {
  sheet: ItemSheet;
  system: GradingSystem;
  isArchived: boolean;
  subtitle: string;
  learners: readonly SheetLearner[];
  onBack: () => void;
  onRemove: () => Promise<unknown>;
  isRemoving: boolean;
};

export function ScoreSheetPage({
  sheet,
  system,
  isArchived,
  subtitle,
  learners,
  onBack,
  onRemove,
  isRemoving,
}: ScoreSheetPageProps) {
  const { text } = usePresentation();
  const router = useRouter();
  const toast = useToast();
  const screen = useScreenFocus();
  const list = useRef<ScoreListHandle>(null);
  const [question, setQuestion] = useState<ScoreQuestion | null>(null);
  const close = () => setQuestion(null);
  const { item } = sheet;
  const scores = useScoreSheet({
    sheet,
    learners,
    onInvalid: ([first]) => first !== undefined && list.current?.goTo(first),
    // A teacher who has left meanwhile stays where they are.
    onSaved: () => screen.isFocused() && onBack(),
  });

  function saveOrAsk() {
    const { entered, total, invalidIds } = scores.sumUp();
    if (invalidIds.length === 0 && entered < total) {
      setQuestion({ about: 'unscored', entered, total });
    } else {
      void scores.save();
    }
  }

  function afterScores(doing: string, change: () => void) {
    if (scores.holdsChanges()) {
      toast(`Save or discard score changes before ${doing} this assessment.`, 'error');
    } else {
      change();
    }
  }

  return (
    <Screen
      scroll={false}
      listLargeTitle
      navClearance={false}
      header={
        <ScreenHeader
          title={text('Record Grades')}
          subtitle={subtitle}
          onBack={() => (scores.isUnsaved ? setQuestion({ about: 'leave' }) : onBack())}
          backLabel="Back To Grades"
          moreMenu={
            isArchived
              ? undefined
              : [
                  {
                    label: 'Edit Assessment',
                    icon: 'edit',
                    onPress: () =>
                      afterScores('editing', () =>
                        router.push(`/classes/${item.classId}/items/edit?itemId=${item.id}`),
                      ),
                  },
                  {
                    label: 'Remove Assessment',
                    icon: 'delete',
                    tone: 'danger',
                    afterDismiss: true,
                    onPress: () => afterScores('removing', () => setQuestion({ about: 'remove' })),
                  },
                ]
          }
        />
      }
      footer={
        !isArchived &&
        learners.length > 0 && (
          <View style={styles.footer}>
            <SavingButton
              draftKey={item.id}
              label="Save Scores"
              isOffline={scores.isOffline}
              disabled={!scores.isUnsaved}
              onPress={saveOrAsk}
            />
            <BlankHint />
          </View>
        )
      }
    >
      <LockedWhileSaving itemId={item.id}>
        <ScoreList
          ref={list}
          sheet={sheet}
          system={system}
          learners={learners}
          refusedCount={scores.refusedCount}
          editable={!isArchived}
        />
      </LockedWhileSaving>
      <ScoreQuestions
        question={question}
        onClose={close}
        onSave={() => {
          close();
          void scores.save();
        }}
        onLeave={() => {
          close();
          onBack();
        }}
        onRemove={async () => {
          await onRemove();
          close();
        }}
        isRemoving={isRemoving}
      />
    </Screen>
  );
}

type LockedWhileSavingProps = { itemId: string; children: ReactNode };

/** To lock each learner's field by itself would draw all of them anew, before the toast that is due. */
function LockedWhileSaving({ itemId, children }: LockedWhileSavingProps) {
  const isSaving = useSavingStore(({ key }) => key === itemId);
  return (
    <InertView inert={isSaving} style={styles.list}>
      {children}
    </InertView>
  );
}

function BlankHint() {
  const { paint, text } = usePresentation();
  return (
    <Text style={paint(styles.hint)}>
      {text('Blank means unscored. Enter')} <Text style={paint(styles.zero)}>0</Text>{' '}
      {text('to record a real zero.')}
    </Text>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  footer: { gap: space[2] },
  hint: { ...homeType.meta, textAlign: 'center' },
  zero: { ...homeType.bodyStrong, color: color.textPrimary },
});
