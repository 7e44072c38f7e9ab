import { useEffect, useLayoutEffect, useRef } from 'react';
import { useSessionStore } from '@/backend/session/sessionStore';
import { useIsScreenFocused } from '@/platform/screenFocus';
import { useActiveWorkspaceId } from '@/records/workspaces/workspaceStore';
import { useToast, useToastStore } from '@/shell/toasts/toastStore';

type RefreshErrorOptions = {
  error: string | null;
  /** An English text to translate, as the error. */
  title: string;
  /** Names what the screen shows, apart from what others do. */
  scope: string;
  /** A refresh that the teacher has asked for is running. */
  refreshing: boolean;
  /** Whether it is not known yet that the error still holds. */
  loading?: boolean;
  enabled?: boolean;
  onRetry: () => unknown;
};

/** Tells once, while the screen is in front, that what it shows could not be brought up to date. */
export function useRefreshErrorToast(options: RefreshErrorOptions): void {
  const { error, title, scope, refreshing, loading = false, enabled = true, onRetry } = options;
  const show = useToast();
  const dismissKey = useToastStore((state) => state.dismissKey);
  const userId = useSessionStore(({ session }) => session?.user?.id ?? null);
  const workspaceId = useActiveWorkspaceId();
  const isFocused = useIsScreenFocused();
  const key = [scope, userId, workspaceId].join(':');
  const told = useRef<string | null>(null);

  const current = { key, error, isOpen: isFocused && enabled, onRetry };
  const latest = useRef(current);
  useLayoutEffect(() => {
    latest.current = current;
  });

  useEffect(() => () => dismissKey(key), [key, dismissKey]);

  useEffect(() => {
    if (refreshing) told.current = null;
    if (!isFocused || !enabled || refreshing) {
      dismissKey(key);
      return;
    }
    if (loading) return;
    if (error === null) {
      dismissKey(key);
      return;
    }
    if (told.current === `${key}:${error}`) return;
    told.current = `${key}:${error}`;
    const retry = () => {
      const now = latest.current;
      const stillHolds = now.isOpen && now.key === key && now.error === error;
      return stillHolds ? now.onRetry() : undefined;
    };
    show(title, {
      key,
      description: error,
      tone: 'error',
      icon: 'sync-error',
      action: { label: 'Try Again', onPress: retry },
    });
  }, [error, title, key, refreshing, loading, enabled, isFocused, show, dismissKey]);
}
