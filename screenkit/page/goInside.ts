import { router } from 'expo-router';
import { afterNextFrame } from '@/platform/clock';
import { goToTab } from './goToTab';

/**
 * Leads a signed-in teacher back into the app from a page that a link has laid over it. A `replace` would open
 * the app a second time above the first, and end the automatic sync of both when that one closes.
 */
export function goInside(page?: '/email-address'): void {
  // `canDismiss` doesn't know yet of a page that has only just opened.
  if (!router.canGoBack()) {
    router.replace(page ?? '/(app)/(tabs)');
  } else if (page) {
    router.dismissTo(page);
  } else {
    router.dismiss();
    // `goToTab` asks what lies above the tabs, and this page counts until it has gone.
    afterNextFrame(() => goToTab('/'));
  }
}
