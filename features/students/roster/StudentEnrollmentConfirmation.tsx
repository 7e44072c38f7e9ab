import { failureMessage } from '@/domain/messages/failureMessage';
import { useKept } from '@/presentation/sheet/useKept';
import { usePresentation } from '@/presentation/usePresentation';
import { useSaving } from '@/screenkit/forms/useSaving';
import { AlertModal } from '@/screenkit/questions/AlertModal';
import { useToast } from '@/shell/toasts/toastStore';
import { dropFromClass, restoreToClass } from './enrollment';

/** The enrolment that is to change. */
export type EnrollmentChangeTarget = {
  enrollmentId: string;
  subjectName: string;
  sectionLabel: string;
  /** The day of the drop, which is to be undone; null to drop the learner. */
  droppedAt: string | null;
  studentName: string;
};

const DROP = {
  change: dropFromClass,
  tone: 'warning',
  destructive: true,
  icon: 'not-enrolled',
  title: 'Drop from this class?',
  message:
    '{0} will leave the active roster for {1} · {2}. Existing attendance and scores are kept.',
  label: 'Drop From Class',
  done: 'Student dropped from class',
} as const;

const RESTORE = {
  change: restoreToClass,
  tone: 'info',
  destructive: false,
  icon: 'enrolled',
  title: 'Restore enrollment?',
  message:
    '{0} will rejoin the active roster for {1} · {2}. Existing attendance and scores are kept.',
  label: 'Restore Enrollment',
  done: 'Student restored to class',
} as const;

type StudentEnrollmentConfirmationProps = {
  /** The change that is asked about. The question is open while there is one. */
  target: EnrollmentChangeTarget | null;
  onDismiss: () => void;
};

/** Drops a learner from a class or takes them back, once the teacher has agreed. */
export function StudentEnrollmentConfirmation({
  target,
  onDismiss,
}: StudentEnrollmentConfirmationProps) {
  const { format } = usePresentation();
  const toast = useToast();
  const { busy, failure, clearFailure, save } = useSaving();
  const shown = useKept(target);
  if (!shown) return null;
  const { enrollmentId, studentName, subjectName, sectionLabel } = shown;
  const { change, label, done, message, ...question } = shown.droppedAt ? RESTORE : DROP;

  function close() {
    clearFailure();
    onDismiss();
  }
  const carryOut = () =>
    save(
      async () => {
        await change(enrollmentId);
        onDismiss();
        toast(done, {
          tone: 'success',
          key: `enrollment:${enrollmentId}`,
          description: 'Updated on this device. Existing attendance and scores are kept.',
        });
      },
      (reason) => ({
        message: 'Could not update enrollment',
        description: failureMessage(reason, 'Please try again.'),
        tone: 'error',
      }),
    );

  return (
    <AlertModal
      {...question}
      visible={target !== null}
      message={format(message, [studentName, subjectName, sectionLabel])}
      failure={failure}
      busy={busy}
      primaryLabel={label}
      onPrimary={carryOut}
      secondaryLabel="Cancel"
      onSecondary={close}
    />
  );
}
