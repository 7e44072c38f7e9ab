import { useRouter } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { systemClock } from '@/platform/clock';
import { AddClassStepper } from '@/presentation/AddClassStepper';
import { useKept } from '@/presentation/sheet/useKept';
import { duration } from '@/presentation/tokens/motion';
import { usePresentation } from '@/presentation/usePresentation';
import { StepMotion } from '@/screenkit/forms/StepMotion';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Screen } from '@/screenkit/page/Screen';
import { useAndroidBack } from '@/screenkit/page/useAndroidBack';
import { AlertModal } from '@/screenkit/questions/AlertModal';
import { AddClassFooter } from './wizard/AddClassFooter';
import { AddClassSuccess } from './wizard/AddClassSuccess';
import { ADD_CLASS_STEPS } from './wizard/addClassSteps';
import { type ClassPreview, classPreview } from './wizard/classPreview';
import { GradingStep } from './wizard/steps/GradingStep';
import { LearnersStep } from './wizard/steps/LearnersStep';
import { ReviewStep } from './wizard/steps/ReviewStep';
import { ScheduleStep } from './wizard/steps/ScheduleStep';
import { SubjectStep } from './wizard/steps/SubjectStep';
import { useClassWizard } from './wizard/useClassWizard';

const STEPS = [SubjectStep, LearnersStep, GradingStep, ScheduleStep, ReviewStep];

/** Adds a class in five steps. */
export function NewClass() {
  const { text } = usePresentation();
  const wizard = useClassWizard();
  const { step, reached, busy, createdId } = wizard;
  const Step = STEPS[step] ?? SubjectStep;
  const reason = useKept(wizard.failure);

  useAndroidBack(() => {
    if (createdId || step === 0 || busy) return false;
    wizard.back();
    return true;
  });

  if (createdId) {
    return <Created classId={createdId} preview={classPreview(wizard.draft, wizard.setup)} />;
  }
  return (
    <Screen
      scrollKey={step}
      shown={step}
      headerRule={false}
      navClearance={false}
      header={
        <ScreenHeader
          title={text('Add Class')}
          largeTitle={false}
          onBack={wizard.back}
          backLabel={step === 0 ? 'Back To Classes' : 'Previous Step'}
          moreMenu={[
            { icon: 'clear', label: 'Start Over', disabled: busy, onPress: wizard.startOver },
          ]}
        />
      }
      headerAccessory={
        <AddClassStepper
          steps={ADD_CLASS_STEPS}
          current={step}
          reached={reached}
          onSelect={wizard.goTo}
          disabled={busy}
        />
      }
      footer={
        <AddClassFooter step={step} busy={busy} onBack={wizard.back} onContinue={wizard.advance} />
      }
    >
      <StepMotion key={step} isForward={wizard.isForward}>
        <Step wizard={wizard} />
      </StepMotion>
      <AlertModal
        visible={wizard.failure !== null}
        tone="danger"
        title="We Could Not Add That Class"
        message={reason ?? ''}
        primaryLabel="Try Again"
        onPrimary={wizard.clearFailure}
      />
      {wizard.confirmation}
    </Screen>
  );
}

/** Long enough to read that it worked. */
const SUCCESS_MS = 3 * duration.slower;

function Created({ classId, preview }: { classId: string; preview: ClassPreview }) {
  const { text } = usePresentation();
  const router = useRouter();
  const openClass = () => router.replace(`/classes/${classId}`);
  const openNow = useEffectEvent(openClass);
  useEffect(() => systemClock.after(SUCCESS_MS, () => openNow()), []);
  return (
    <Screen
      scroll={false}
      navClearance={false}
      header={
        <ScreenHeader title={text('Add Class')} onBack={openClass} backLabel="Open Class Details" />
      }
    >
      <AddClassSuccess preview={preview} />
    </Screen>
  );
}
