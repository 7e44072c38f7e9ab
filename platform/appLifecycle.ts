import { AppState } from 'react-native';

/** Whether the app is in front of the teacher. In the browser: whether its page is visible. */
export const appLifecycle = {
  isActive: () => AppState.currentState === 'active',
  subscribe(listener: (active: boolean) => void) {
    const subscription = AppState.addEventListener('change', (state) =>
      listener(state === 'active'),
    );
    return () => subscription.remove();
  },
};
