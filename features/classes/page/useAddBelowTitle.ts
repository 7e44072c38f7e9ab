import { useRef, useState } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useFontScale } from '@/platform/fontScale';
import { space } from '@/presentation/tokens/sizes';
import { roundButtonSpan } from '@/screenkit/actions/RoundActions';

/** The height of the button "Add Student" at the usual type size. */
const ADD_HEIGHT = space[12];

/** Where the roster begins in the page's list, and how high the list is. */
type Places = { column: number; roster: number; height: number };

/**
 * Whether the page, as it opens, has its round button just where "Add Student" stands beside the
 * roster's title. Below the title the button is in nobody's way.
 */
export function useAddBelowTitle() {
  const { bottom } = useSafeAreaInsets();
  const fontScale = useFontScale();
  const places = useRef<Places>({ column: 0, roster: 0, height: 0 });
  const [isBelow, setBelow] = useState(false);
  function place(measured: Partial<Places>) {
    Object.assign(places.current, measured);
    const { column, roster, height } = places.current;
    const top = column + roster;
    const round = roundButtonSpan(height, bottom);
    setBelow(roster > 0 && top < round.bottom && top + ADD_HEIGHT * fontScale > round.top);
  }
  return { isBelow, places, place };
}
