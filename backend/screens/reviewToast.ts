import { useToastStore } from '@/shell/toasts/toastStore';
import { useConnectivityStore } from '../connectivity/connectivityStore';

const REVIEW_KEY = 'sync-review';

/** Tells that records which the server refused have left their class and wait for the teacher. */
export function showReviewToast(): void {
  useToastStore.getState().show('Some changes need review', {
    key: REVIEW_KEY,
    tone: 'warning',
    description:
      'Your other work synced. Open Review Changes to check the records kept on this phone.',
  });
}

/**
 * Shows that toast after each sync that sets something aside, also after an automatic one, and takes it
 * away once nothing waits for the teacher any more.
 */
export function tellOfRefusedChanges(): () => void {
  let countBefore = useConnectivityStore.getState().reviewCount;
  return useConnectivityStore.subscribe((state, previous) => {
    if (state.reviewCount === 0 && previous.reviewCount > 0) {
      useToastStore.getState().dismissKey(REVIEW_KEY);
    }
    if (state.syncing && !previous.syncing) countBefore = state.reviewCount;
    if (state.syncing || !previous.syncing || !state.ownerId) return;
    const { lastOutcome, reviewCount } = state;
    const hasSetAside = lastOutcome?.status === 'synced' && Boolean(lastOutcome.setAside);
    if (hasSetAside || reviewCount > countBefore) showReviewToast();
  });
}
