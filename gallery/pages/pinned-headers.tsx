/*
 * Shows a list of sixty rows under a tab header, with one button that is either pinned by
 * scrolling or fixed as a band. The list writes its position to a shared value, from which the
 * button's offset and the blur are derived, while a scroll handler keeps a matching boolean in
 * React state. Pressing the button switches between the two arrangements.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useDerivedValue, useSharedValue } from 'react-native-reanimated';
import { Button } from '@/presentation/Button';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { HeaderButton } from '@/screenkit/headers/HeaderButton';
import { TabHeader } from '@/screenkit/headers/TabHeader';
import { Screen } from '@/screenkit/page/Screen';
import { ScreenList } from '@/screenkit/page/ScreenList';

const ROWS = Array.from({ length: 60 }, (_, index) => `${index + 1}`);
/** Where the button stands in the list. */
const PINNED_FROM = 80;

/** A button that stays under the header as the list scrolls on, or a band that always stands there. */
export default function PinnedHeaders() {
  const { paint, text } = usePresentation();
  const [hasBand, setHasBand] = useState(false);
  // Lives in React state because `interactive` takes a plain boolean. It turns true at a scroll of
  // exactly 80, the same point at which the offset reaches 0.
  const [isPinned, setIsPinned] = useState(false);
  const scrollY = useSharedValue(0);
  // Distance left before the button pins: 80 at the top, 30 at a scroll of 50, and 0 from 80 on.
  const offset = useDerivedValue(() => Math.max(0, PINNED_FROM - scrollY.get()));
  // Stays 0 up to a scroll of 80 and then rises over the next 12 points, so 86 gives 0.5 and 92 or
  // more gives 1.
  const blurOpacity = useDerivedValue(() =>
    Math.min(1, Math.max(0, scrollY.get() - PINNED_FROM) / 12),
  );

  // One element serves both places, so pressing it changes its label and moves it between pinned
  // header and accessory.
  const button = (
    <Button
      size="md"
      variant="secondary"
      label={hasBand ? 'Attendance' : 'Grades'}
      onPress={() => setHasBand(!hasBand)}
    />
  );
  return (
    <Screen
      scroll={false}
      header={
        <TabHeader
          title="Students"
          subtitle="Grade 8"
          large
          translucent
          trailing={<HeaderButton icon="notification" label="Notifications" dot />}
        />
      }
      headerAccessory={hasBand && button}
      pinnedHeader={
        hasBand
          ? undefined
          : { visible: true, interactive: isPinned, offset, blurOpacity, children: button }
      }
    >
      <ScreenList
        data={ROWS}
        scrollY={scrollY}
        onScroll={({ nativeEvent }) => setIsPinned(nativeEvent.contentOffset.y >= PINNED_FROM)}
        contentContainerStyle={styles.list}
        renderItem={({ item }) => (
          <Text style={[paint(homeType.rowTitle), paint(styles.row)]}>
            {`${text('Student')} ${item}`}
          </Text>
        )}
      />
    </Screen>
  );
}

/**
 * The list's top padding uses the same constant as the offset, so the gap above the first row
 * follows any change to the pin point.
 */
const styles = StyleSheet.create({
  list: { paddingTop: PINNED_FROM + space[16] },
  row: {
    paddingVertical: space[4],
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: color.borderSubtle,
  },
});
