import { useEffect } from 'react';
import { useToastStore } from '@/shell/toasts/toastStore';

type Store<State> = {
  subscribe: (listener: (state: State, before: State) => void) => () => void;
};

/** Tells whenever the store could not keep a choice. */
export function useFailureToasts<State>(
  store: Store<State>,
  failureOf: (state: State) => string | null,
): void {
  useEffect(
    () =>
      store.subscribe((state, before) => {
        const failure = failureOf(state);
        if (failure && failure !== failureOf(before))
          useToastStore.getState().show(failure, 'error');
      }),
    [store, failureOf],
  );
}
