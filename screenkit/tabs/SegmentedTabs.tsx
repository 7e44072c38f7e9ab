import { StyleSheet, View } from 'react-native';
import type { IconName } from '@/presentation/Icon';
import { NamedGroup } from '@/presentation/NamedGroup';
import { PressSurface } from '@/presentation/PressSurface';
import { color } from '@/presentation/tokens/colours';
import { layout, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { useIsLargeType } from '@/presentation/useIsLargeType';
import { usePresentation } from '@/presentation/usePresentation';
import { SlidingSelection } from '../selection/SlidingSelection';
import { SelectionIcon, SelectionText } from '../selection/selectionParts';
import { useSelectionBoxes } from '../selection/useSelectionBoxes';

export type TabOption<Value extends string = string> = {
  value: Value;
  /** An English text, translated when it is drawn. */
  label: string;
  icon?: IconName;
  /** In `RecordTabs`: its share of the row, 1 by default. */
  grow?: number;
};

export type SegmentedTabsProps<Value extends string = string> = {
  options: readonly TabOption<Value>[];
  value: Value;
  /** Called at every press, also on the chosen tab. */
  onChange: (value: Value) => void;
  /** What the screen reader calls the tabs, in English. */
  label: string;
  /** How long the pill slides, in milliseconds. Without it the pill springs. */
  transitionDuration?: number;
};

const RADIUS = layout.touchTarget / 2;

/** Two or three views of a screen side by side. */
export function SegmentedTabs<Value extends string>({
  options,
  value,
  onChange,
  label,
  transitionDuration,
}: SegmentedTabsProps<Value>) {
  const { paint, text } = usePresentation();
  const isLargeType = useIsLargeType();
  const { boxes, measure, motion, select } = useSelectionBoxes(
    value,
    undefined,
    transitionDuration,
  );

  return (
    <NamedGroup
      role="tablist"
      label={text(label)}
      style={paint([styles.band, isLargeType && styles.lines])}
    >
      <SlidingSelection motion={motion} round />
      {options.map((option) => {
        const selected = option.value === value;
        const part = { motion, box: boxes.get(option.value), selected };
        return (
          <View
            key={option.value}
            style={isLargeType ? styles.whole : styles.segment}
            onLayout={({ nativeEvent }) => measure(option.value, nativeEvent.layout)}
          >
            <PressSurface
              role="tab"
              aria-label={text(option.label)}
              aria-selected={selected}
              tone={selected ? 'light' : 'ink'}
              radius={RADIUS}
              fill
              containerStyle={styles.grow}
              // Until the pill can be placed, the tab itself shows that it is chosen.
              faceStyle={[styles.face, selected && !part.box && styles.chosen]}
              onPress={() => {
                select(option.value);
                onChange(option.value);
              }}
            >
              {option.icon && <SelectionIcon {...part} name={option.icon} />}
              <SelectionText
                {...part}
                inactiveColor={color.textSecondary}
                style={[styles.label, !(option.icon || isLargeType) && styles.bare]}
              >
                {option.label}
              </SelectionText>
            </PressSurface>
          </View>
        );
      })}
    </NamedGroup>
  );
}

const styles = StyleSheet.create({
  band: {
    flexDirection: 'row',
    gap: space[1],
    padding: space[1],
    borderRadius: RADIUS + space[1],
    backgroundColor: color.surfaceCard,
  },
  segment: { flex: 1, minWidth: 0 },
  // As many to a line as fit with their whole labels.
  lines: { flexWrap: 'wrap' },
  whole: { flexGrow: 1 },
  grow: { flexGrow: 1 },
  face: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    justifyContent: 'center',
    gap: space[2],
    minHeight: layout.touchTarget,
    paddingHorizontal: space[3],
    paddingVertical: space[2],
  },
  chosen: { backgroundColor: color.surfaceInverse },
  label: { ...typeface('sansSemibold', 'sm', 'normal'), flexShrink: 1, textAlign: 'center' },
  // A long word may reach into the insets, as browsers let it. A phone would break it instead.
  bare: { marginHorizontal: -space[3] },
});
