import { type ReactNode, type Ref, useEffect, useRef, useState } from 'react';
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
type Reveal = (byReader?: boolean) => void;

/** What ties the card to its row. */
export type CardLink = { onLongPress: Reveal; targetRef: Ref<View> };

type SwipeToRemoveProps = {
  /** The title of the entry, as its card shows it. */
  title: string;
  unread: boolean;
  onToggleRead: () => void;
  onRemove: () => void;
  children: (link: CardLink) => ReactNode;
};

/** A card that can be swiped aside, to mark it read or unread or to delete it. */
export function SwipeToRemove(props: SwipeToRemoveProps) {
  const { title, unread, onToggleRead, onRemove, children } = props;
  const { text, format } = usePresentation();
  const row = useRef<SwipeableMethods>(null);
  const card = useRef<View>(null);
  const firstButton = useRef<View>(null);
  /** The screen reader or the keyboard goes to the buttons, and from them back to the card. */
  const isRead = useRef(false);
  /** The buttons are made for the rows that need them. */
  const [isArmed, setArmed] = useState(false);
  const [isRevealed, setRevealed] = useState(false);

  useEffect(() => {
    if (isRevealed && isRead.current) moveFocus(firstButton.current);
  }, [isRevealed]);

  const reveal: Reveal = (byReader = false) => {
    isRead.current = byReader;
    setArmed(true);
    systemClock.nextFrame(() => row.current?.openRight());
  };
  const closeAnd = (act: () => void) => () => {
    row.current?.close();
    if (isRead.current) moveFocus(card.current);
    isRead.current = false;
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
      {children({ onLongPress: reveal, targetRef: card })}
    </ReanimatedSwipeable>
  );
}

const styles = StyleSheet.create({
  // The card's shadow reaches beyond the row.
  row: { marginBottom: space[3], overflow: 'visible' },
  lane: {
    width: SWIPE_LANE,
    alignItems: 'flex-end',
    justifyContent: 'center',
    gap: space[3],
  },
});
