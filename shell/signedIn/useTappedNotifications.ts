import { type Href, useNavigation, useRouter } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { notifications } from '@/platform/notifications';
import type { NotificationResponse } from '@/platform/notifications.types';

/**
 * Opens what a tapped notification is about, also the one that has started the app. Each service
 * listens for its own kind: of any other, `addressOf` gives null.
 * What `isOpen` finds in front already isn't opened again above itself.
 */
export function useTappedNotifications(
  isReady: boolean,
  addressOf: (response: NotificationResponse) => Href | null,
  isOpen: (address: Href) => boolean = () => false,
): void {
  const router = useRouter();
  const area = useNavigation();
  const open = useEffectEvent((response: NotificationResponse | null) => {
    const address = response && addressOf(response);
    if (!address) return;
    // Above pages that links have laid over this area, it would open a second time.
    const { routes = [] } = area.getState() ?? {};
    const pagesAbove = routes.length - 1 - routes.findIndex(({ name }) => name === '(app)');
    if (pagesAbove > 0) router.dismiss(pagesAbove);
    if (!isOpen(address)) router.push(address);
    notifications.clearLastResponse();
  });
  useEffect(() => {
    if (!isReady) return;
    open(notifications.lastResponse());
    return notifications.subscribeToResponses((response) => open(response));
  }, [isReady]);
}
