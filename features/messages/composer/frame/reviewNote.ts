type Circumstances = {
  isOffline: boolean;
  /** Something chosen on an earlier step no longer holds. */
  isIncomplete: boolean;
  messages: 'reports' | 'alerts';
};

/** Why the last step doesn't go on, in English; null when it does. */
export function reviewNote({ isOffline, isIncomplete, messages }: Circumstances): string | null {
  if (isOffline) return `Reconnect to verify consent and queue parent/guardian ${messages}.`;
  return isIncomplete ? 'Some selections are no longer available. Review earlier steps.' : null;
}
