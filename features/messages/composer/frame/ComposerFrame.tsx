import type { ReactElement } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSession } from '@/backend/session/sessionStore';
import { dateKey } from '@/domain/schedule/dateKeys';
import { AddClassStepper, type StepperStep } from '@/presentation/AddClassStepper';
import { Announced } from '@/presentation/Announced';
import { Button } from '@/presentation/Button';
import { cardShadow } from '@/presentation/cardParts';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { isYearOfToday } from '@/records/classes/teacherClasses';
import { useTeacherClasses } from '@/records/classes/useTeacherClasses';
import { StepIntro, type StepIntroProps } from '@/screenkit/forms/StepIntro';
import { StepMotion } from '@/screenkit/forms/StepMotion';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Screen } from '@/screenkit/page/Screen';
import { AfterFirstPaint } from '@/screenkit/page/useAfterFirstPaint';
import { useAndroidBack } from '@/screenkit/page/useAndroidBack';
import { useLater } from '@/screenkit/page/useLater';
import type { Composer } from './useComposer';

type ComposerFrameProps = {
  /** An English text, translated when it is drawn. */
  title: string;
  steps: readonly ComposerStep[];
  composer: Composer;
  /** Leaves the wizard from its first step. */
  onClose: () => void;
  /** One element: else each new obstacle would draw the whole step anew. */
  children: ReactElement;
};

export type ComposerStep = StepperStep & {
  /** What the step is about. A step without it is a list that scrolls itself. */
  intro?: StepIntroProps;
};

/** The page around a message that is prepared in steps. */
export function ComposerFrame({ title, steps, composer, onClose, children }: ComposerFrameProps) {
  const { paint, text, format } = usePresentation();
  const { step, reached, isForward, goTo, busy, obstacle } = composer;
  const intro = steps[step]?.intro;
  const classes = useTeacherClasses(useSession()?.user.id ?? null, null, { reportErrors: false });
  // Last year's classes have the names of this year's, and their parents would be written to.
  const otherYear = isYearOfToday(classes, dateKey()) ? null : classes.schoolYearLabel;
  // The step itself comes before the line that shows how far it is.
  const place = { current: useLater(step), reached: useLater(reached) };

  function back() {
    if (busy) return;
    if (step > 0) goTo(step - 1);
    else onClose();
  }
  useAndroidBack(() => {
    back();
    return true;
  });

  return (
    <>
      <Screen
        scroll={intro !== undefined}
        scrollKey={step}
        shown={step}
        largeTitle={false}
        headerRule={false}
        navClearance={false}
        header={
          <ScreenHeader
            title={text(title)}
            subtitle={otherYear === null ? undefined : format('S.Y. {0}', [otherYear])}
            largeTitle={false}
            onBack={back}
            backLabel={step === 0 ? 'Back To Messages' : 'Previous Step'}
          />
        }
        headerAccessory={
          <AddClassStepper steps={steps} {...place} onSelect={goTo} disabled={busy} />
        }
        footer={
          <View>
            <Announced>
              {obstacle && (
                <View style={paint([styles.note, cardShadow])}>
                  <Text style={paint([homeType.body, styles.noteText])}>{text(obstacle)}</Text>
                </View>
              )}
            </Announced>
            <View style={styles.buttons}>
              {step > 0 && (
                <View style={styles.back}>
                  <Button
                    label="Back"
                    variant="neutral"
                    weight="semibold"
                    disabled={busy}
                    onPress={back}
                  />
                </View>
              )}
              <View style={styles.main}>
                <Button
                  label={step === steps.length - 1 ? 'Review & Queue' : 'Continue'}
                  variant="ink"
                  loading={busy}
                  disabled={obstacle !== null}
                  onPress={composer.onContinue}
                />
              </View>
            </View>
          </View>
        }
      >
        {intro ? (
          <>
            <Announced style={styles.intro}>
              <StepIntro {...intro} />
            </Announced>
            <StepMotion key={step} isForward={isForward}>
              {/* The step names itself at once. Its controls take a slow phone longer. */}
              <AfterFirstPaint>{children}</AfterFirstPaint>
            </StepMotion>
          </>
        ) : (
          children
        )}
      </Screen>
      {composer.questions}
    </>
  );
}

const styles = StyleSheet.create({
  // The band with the steps fades over the first points of the page.
  intro: { paddingTop: space[6] },
  // What scrolls beneath would mix with the text.
  note: {
    marginBottom: space[3],
    paddingHorizontal: space[4],
    paddingVertical: space[2.5],
    borderRadius: radius.xl,
    backgroundColor: color.surfaceCard,
  },
  noteText: { textAlign: 'center', color: color.textPrimary },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: space[2] },
  // Both begin at the width of their label, which large type would else break within a word.
  back: { flexGrow: 1, flexShrink: 1 },
  main: { flexGrow: 2, flexShrink: 1 },
});
