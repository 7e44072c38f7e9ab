import type { PhoneAccount } from '@/backend/accounts/savedAccounts';
import type { IconName } from '@/presentation/Icon';

/** What is asked before an account leaves this phone. English texts, and the values of `message`. */
type RemovalTexts = {
  icon: IconName;
  title: string;
  confirmLabel: string;
  cancelLabel: string;
  message: string;
  values: (string | number)[];
};

export function removalTexts({ account, sealed, unsent }: PhoneAccount): RemovalTexts {
  const name = account ? account.name || account.email : '';
  if (!sealed) {
    return {
      icon: 'logout',
      title: 'Remove this account?',
      confirmLabel: 'Remove',
      cancelLabel: 'Cancel',
      message: 'ELOM will stop suggesting {0} on this phone. Nothing unsent is saved here for it.',
      values: [name],
    };
  }
  return {
    icon: 'sync-pending',
    title: 'Erase unsent work?',
    confirmLabel: 'Erase And Remove',
    cancelLabel: 'Keep It',
    message: account
      ? lossMessage(unsent)
      : 'This work was saved before ELOM recorded whose it is, and it has not reached ELOM. Erasing removes it from this phone for good. Its owner can still send it by signing in.',
    values: [name, unsent ?? ''],
  };
}

function lossMessage(unsent: number | null): string {
  if (unsent === null) {
    return 'Work saved by {0} has not reached ELOM. Erasing removes it from this phone for good. Signing in as {0} sends it instead.';
  }
  return unsent === 1
    ? '{1} change saved by {0} has not reached ELOM. Erasing removes it from this phone for good. Signing in as {0} sends it instead.'
    : '{1} changes saved by {0} have not reached ELOM. Erasing removes them from this phone for good. Signing in as {0} sends them instead.';
}
