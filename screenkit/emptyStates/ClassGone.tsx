import { goToTab } from '../page/goToTab';
import { EmptyState } from './EmptyState';

/** In place of a class that an old link or reminder still leads to. */
export function ClassGone() {
  return (
    <EmptyState
      placement="screen"
      title="This class is no longer on this device"
      body="It may have been removed in another session. Return to My Classes and choose another class."
      actionLabel="Open My Classes"
      onAction={() => goToTab('/classes')}
    />
  );
}
