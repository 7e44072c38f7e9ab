import { useEffect, useEffectEvent } from 'react';
import { onHardwareBack } from '@/platform/hardwareBack';
import { useScreenFocus } from '@/platform/screenFocus';

/** Lets the screen in front answer the back button. A false answer leaves it to the navigator. */
export function useAndroidBack(answer: () => boolean) {
  const focus = useScreenFocus();
  const answerNow = useEffectEvent(answer);
  useEffect(() => onHardwareBack(() => focus.isFocused() && answerNow()), [focus]);
}
