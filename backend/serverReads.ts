import { focusManager, notifyManager, QueryClient } from '@tanstack/react-query';
import { appLifecycle } from '@/platform/appLifecycle';
import { onQueryCacheClear } from '@/records/queries/queryCache';

// By itself the library notices only a browser's page that is hidden, never a phone's app.
focusManager.setEventListener((setFocused) => appLifecycle.subscribe(setFocused));
// Screens learn of an answer as soon as it is there, not a timer later.
notifyManager.setScheduler(queueMicrotask);

/**
 * What the open account has read from the server and not from its records. Each read says itself
 * when it may run: our own connection state decides, not what the library takes for the network.
 */
export const serverReads = new QueryClient({
  defaultOptions: {
    queries: {
      networkMode: 'always',
      retry: false,
      refetchOnWindowFocus: false,
      // What no screen shows any more is read anew the next time.
      gcTime: 0,
    },
  },
});
serverReads.mount();
onQueryCacheClear(() => serverReads.clear());
