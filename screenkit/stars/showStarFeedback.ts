import { type StarId, useStarredStore } from '@/records/preferences/starredStore';
import { useToastStore } from '@/shell/toasts/toastStore';

const isStarred = (id: StarId) => useStarredStore.getState().ids.includes(id);

/** Confirms a star that was just set or taken away; leaves when that no longer holds. */
export function showStarFeedback(id: StarId, name: string): void {
  const starred = isStarred(id);
  useToastStore.getState().show(`${name} ${starred ? 'added to' : 'removed from'} Starred.`, {
    key: `star:${id}`,
    icon: 'star',
    iconFilled: starred,
    validity: {
      isValid: () => isStarred(id) === starred,
      subscribe: (listener) => useStarredStore.subscribe(listener),
    },
  });
}
