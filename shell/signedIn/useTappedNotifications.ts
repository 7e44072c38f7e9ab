import { type Href, useNavigationContainerRef, useRouter } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { notifications } from '@/platform/notifications';
import type { NotificationResponse } from '@/platform/notifications.types';

/** Pages of neither area, signed in or out. Above them the signed-in one would open a second time. */
const BETWEEN_AREAS = ['auth-callback', 'reset-password', 'sync-account'];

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
  const navigation = useNavigationContainerRef();
  const open = useEffectEvent((response: NotificationResponse | null) => {
    const address = response && addressOf(response);
    if (!address) return;
    const inFront = navigation.getCurrentRoute() as { name: string } | undefined;
    if (BETWEEN_AREAS.includes(inFront?.name ?? '')) router.dismiss();
    if (!isOpen(address)) router.push(address);
    notifications.clearLastResponse();
  });
  useEffect(() => {
    if (!isReady) return;
    open(notifications.lastResponse());
    return notifications.subscribeToResponses((response) => open(response));
  }, [isReady]);
}
