import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { AfterFirstPaint } from '@/features/classes/page/useAfterFirstPaint';
import { StepMotion } from '@/features/classes/wizard/StepMotion';
import { AddClassStepper, type StepperStep } from '@/presentation/AddClassStepper';
import { Announced } from '@/presentation/Announced';
import { Button } from '@/presentation/Button';
import { cardShadow } from '@/presentation/cardParts';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { StepIntro, type StepIntroProps } from '@/screenkit/forms/StepIntro';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Screen } from '@/screenkit/page/Screen';
import { useHardwareBack } from '@/screenkit/page/useHardwareBack';
import type { Steps } from './useSteps';

type ComposerFrameProps = {
  /** In English. */
  title: string;
  labels: readonly StepperStep[];
  steps: Steps;
  /** Leaves the wizard from its first step. */
  onClose: () => void;
  onContinue: () => void;
  disabled: boolean;
  /** Messages are being queued: nothing else may happen. */
  busy: boolean;
  /** Why it doesn't go on, in English. */
  note: string | null;
  /** What the step is about. A step without it is a list that scrolls itself. */
  intro?: StepIntroProps;
  children: ReactNode;
};

/** The page around a message that is prepared in steps. */
export function ComposerFrame({
  title,
  labels,
  steps,
  onClose,
  onContinue,
  disabled,
  busy,
  note,
  intro,
  children,
}: ComposerFrameProps) {
  const { paint, text } = usePresentation();
  const { step, reached, isForward, goTo } = steps;

  function back() {
    if (busy) return;
    if (step > 0) goTo(step - 1);
    else onClose();
  }
  useHardwareBack(() => {
    back();
    return true;
  });

  return (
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
          largeTitle={false}
          onBack={back}
          backLabel={step === 0 ? 'Back To Messages' : 'Previous Step'}
        />
      }
      headerAccessory={
        <AddClassStepper
          steps={labels}
          current={step}
          reached={reached}
          onSelect={goTo}
          disabled={busy}
        />
      }
      footer={
        <View>
          <Announced>
            {note && (
              <View style={paint([styles.note, cardShadow])}>
                <Text style={paint([homeType.body, styles.noteText])}>{text(note)}</Text>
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
                label={step === labels.length - 1 ? 'Review & Queue' : 'Continue'}
                variant="ink"
                loading={busy}
                disabled={disabled}
                onPress={onContinue}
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
  buttons: { flexDirection: 'row', alignItems: 'center', gap: space[3] },
  // Both begin at the width of their label, which large type would else break within a word.
  back: { flexGrow: 1, flexShrink: 1 },
  main: { flexGrow: 2, flexShrink: 1 },
});
