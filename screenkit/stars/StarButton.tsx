import { systemClock } from '@/platform/clock';
import { CELEBRATION_MS } from '@/presentation/StarCelebration';
import { color } from '@/presentation/tokens/colours';
import { usePresentation } from '@/presentation/usePresentation';
import { useUnhurried } from '@/presentation/useUnhurried';
import { type StarId, useIsStarred, useStarredStore } from '@/records/preferences/starredStore';
import { HeaderButton } from '../headers/HeaderButton';
import { showStarFeedback } from './showStarFeedback';

/** Keeps a class or a learner among the teacher's shortcuts. */
export function StarButton({ id, name }: { id: StarId; name: string }) {
  const { format } = usePresentation();
  const isStarred = useIsStarred(id);
  const unhurried = useUnhurried();
  return (
    <HeaderButton
      icon="star"
      label={format(isStarred ? 'Remove {0} From Starred' : 'Add {0} To Starred', [name])}
      selected={isStarred}
      color={isStarred ? color.warningFill : color.textPrimary}
      onPress={unhurried(() => {
        useStarredStore.getState().toggle(id);
        // The toast comes over the header, and would cover the star while it celebrates.
        systemClock.after(CELEBRATION_MS, () => showStarFeedback(id, name));
      })}
    />
  );
}
