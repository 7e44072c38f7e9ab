import { type ReactNode, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import ReanimatedSwipeable, {
  type SwipeableMethods,
} from 'react-native-gesture-handler/ReanimatedSwipeable';
import type { SharedValue } from 'react-native-reanimated';
import { systemClock } from '@/platform/clock';
import { moveFocus } from '@/platform/moveFocus';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { SWIPE_LANE, SwipeAction } from './SwipeAction';

/** Shows the buttons without a swipe; `byReader` when a screen reader or a key asks for them. */
export type Reveal = (byReader?: boolean) => void;

type SwipeToRemoveProps = {
  /** As the card shows it. */
  title: string;
  unread: boolean;
  onToggleRead: () => void;
  onRemove: () => void;
  children: (reveal: Reveal) => ReactNode;
};

/** A card that can be swiped aside, to mark it read or unread or to delete it. */
export function SwipeToRemove(props: SwipeToRemoveProps) {
  const { title, unread, onToggleRead, onRemove, children } = props;
  const { text, format } = usePresentation();
  const row = useRef<SwipeableMethods>(null);
  const firstButton = useRef<View>(null);
  const wantsFocus = useRef(false);
  /** The buttons are made for the rows that need them. */
  const [isArmed, setArmed] = useState(false);
  const [isRevealed, setRevealed] = useState(false);

  useEffect(() => {
    if (!isRevealed || !wantsFocus.current) return;
    wantsFocus.current = false;
    moveFocus(firstButton.current);
  }, [isRevealed]);

  const reveal: Reveal = (byReader = false) => {
    wantsFocus.current = byReader;
    setArmed(true);
    systemClock.nextFrame(() => row.current?.openRight());
  };
  const closeAnd = (act: () => void) => () => {
    row.current?.close();
    act();
  };
  const lane = (progress: SharedValue<number>) => (
    <View style={styles.lane}>
      {isArmed && (
        <>
          <SwipeAction
            progress={progress}
            revealed={isRevealed}
            icon={unread ? 'mail-read' : 'mail-unread'}
            tone={unread ? 'success' : 'warning'}
            label={`${text(unread ? 'Mark As Read' : 'Mark As Unread')}: ${title}`}
            onPress={closeAnd(onToggleRead)}
            targetRef={firstButton}
          />
          <SwipeAction
            progress={progress}
            revealed={isRevealed}
            icon="delete"
            tone="danger"
            label={format('Delete {0}', [title])}
            onPress={closeAnd(onRemove)}
          />
        </>
      )}
    </View>
  );
  return (
    <ReanimatedSwipeable
      ref={row}
      friction={2}
      rightThreshold={SWIPE_LANE / 2}
      overshootRight={false}
      renderRightActions={lane}
      onSwipeableOpenStartDrag={() => setArmed(true)}
      onSwipeableWillOpen={() => setRevealed(true)}
      onSwipeableWillClose={() => setRevealed(false)}
      onSwipeableClose={() => setRevealed(false)}
      containerStyle={styles.row}
    >
      {children(reveal)}
    </ReanimatedSwipeable>
  );
}

const styles = StyleSheet.create({
  // The card's shadow reaches beyond the row.
  row: { overflow: 'visible' },
  lane: {
    width: SWIPE_LANE,
    alignItems: 'flex-end',
    justifyContent: 'center',
    gap: space[3],
  },
});
