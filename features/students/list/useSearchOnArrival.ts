import { useLocalSearchParams, useRouter } from 'expo-router';
import { use, useEffect, useRef } from 'react';
import type { TextInput } from 'react-native';
import { useScreenFocus } from '@/platform/screenFocus';
import { ChromeEnabledContext } from '@/shell/dock/chromeEnabled';

/**
 * The field for the tab's search. An address with `search=1` gives it the focus when the tab comes to
 * the front, once: coming back from a learner opens no keyboard.
 */
export function useSearchOnArrival() {
  const field = useRef<TextInput>(null);
  const { search } = useLocalSearchParams<{ search?: string }>();
  const router = useRouter();
  const focus = useScreenFocus();
  const isUncovered = use(ChromeEnabledContext);

  useEffect(() => {
    if (search !== '1' || !isUncovered) return;
    function arrive(isInFront: boolean) {
      if (!isInFront) return;
      field.current?.focus();
      router.setParams({ search: undefined });
    }
    arrive(focus.isFocused());
    return focus.subscribe(arrive);
  }, [search, isUncovered, focus, router]);

  return field;
}
