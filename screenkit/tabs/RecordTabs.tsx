import { useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { useFontScale } from '@/platform/fontScale';
import { useWindowSize } from '@/platform/window';
import { useAppAppearance } from '@/presentation/appearance';
import { NamedGroup } from '@/presentation/NamedGroup';
import { PressSurface } from '@/presentation/PressSurface';
import { color } from '@/presentation/tokens/colours';
import { duration } from '@/presentation/tokens/motion';
import { layout, radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { useRestrainedType } from '@/presentation/useRestrainedType';
import { useSecondTap } from '@/presentation/useSecondTap';
import { FilterRail } from '../filters/FilterRail';
import { SlidingSelection } from '../selection/SlidingSelection';
import { SELECTION_MS } from '../selection/selectionMotion';
import { SelectionIcon, SelectionText } from '../selection/selectionParts';
import { useSelectionBoxes } from '../selection/useSelectionBoxes';
import type { TabOption } from './SegmentedTabs';
import { fitsInOneRow } from './tabRoom';

type RecordTabsProps<Value extends string = string> = {
  options: readonly TabOption<Value>[];
  value: Value;
  /** Not called for the chosen tab. */
  onChange: (value: Value) => void;
  /** What the screen reader calls the tabs, in English. */
  label: string;
  /** The gap above and below the tabs. */
  verticalInset?: number;
  /** The layout of the whole control, its insets included. */
  onLayout?: (event: LayoutChangeEvent) => void;
};

/** Grown any further, the second of a learner's tabs ends where the screen does, and hides the third. */
const LABEL_GROWTH = 1.6;

/** The views of one record: side by side where they fit, and otherwise on a line that scrolls. */
export function RecordTabs<Value extends string>({
  options,
  value,
  onChange,
  label,
  verticalInset = space[2],
  onLayout,
}: RecordTabsProps<Value>) {
  const { paint, text } = usePresentation();
  const { language } = useAppAppearance();
  const fontScale = useFontScale();
  const labelSize = useRestrainedType(LABEL, LABEL_GROWTH);
  const windowWidth = useWindowSize().width;
  const [measuredWidth, setMeasuredWidth] = useState<number | null>(null);
  const width = measuredWidth ?? windowWidth - 2 * space[5];
  const isRow = fitsInOneRow({ language, fontScale, width, tabs: options.length });
  const { boxes, measure, motion, select } = useSelectionBoxes(value, undefined, duration.fast);
  const isSecondTap = useSecondTap(isRow ? 0 : SELECTION_MS);
  const pill = <SlidingSelection motion={motion} round />;

  const tabs = options.map((option) => {
    const selected = option.value === value;
    const part = { motion, box: boxes.get(option.value), selected };
    return (
      <PressSurface
        key={option.value}
        role="tab"
        aria-label={text(option.label)}
        aria-selected={selected}
        tone={selected ? 'light' : 'subtle'}
        radius={radius.pill}
        // Until the pill can be placed, the tab itself shows that it is chosen.
        faceStyle={[styles.face, !isRow && styles.railFace, selected && !part.box && styles.chosen]}
        onPress={(event) => {
          if (isSecondTap(event) || selected) return;
          select(option.value);
          onChange(option.value);
        }}
      >
        {option.icon && <SelectionIcon {...part} name={option.icon} />}
        <SelectionText
          {...part}
          numberOfLines={1}
          inactiveColor={color.textSecondary}
          style={[styles.label, labelSize]}
        >
          {option.label}
        </SelectionText>
      </PressSurface>
    );
  });

  return (
    <View style={{ paddingVertical: verticalInset }} onLayout={onLayout}>
      <View onLayout={({ nativeEvent }) => setMeasuredWidth(nativeEvent.layout.width)}>
        {isRow ? (
          <NamedGroup role="tablist" label={text(label)} style={paint(styles.row)}>
            {pill}
            {options.map((option, index) => (
              <View
                key={option.value}
                style={[styles.tab, { flexGrow: option.grow ?? 1 }]}
                onLayout={({ nativeEvent }) => measure(option.value, nativeEvent.layout)}
              >
                {tabs[index]}
              </View>
            ))}
          </NamedGroup>
        ) : (
          <FilterRail
            label={label}
            role="tablist"
            inset={space[5]}
            activeIndex={options.findIndex((option) => option.value === value)}
            contentContainerStyle={styles.rail}
            underlay={pill}
            selectionMotion={motion}
            onItemLayout={(index, box) => {
              const option = options[index];
              if (option) measure(option.value, box);
            }}
          >
            {tabs}
          </FilterRail>
        )}
      </View>
    </View>
  );
}

const LABEL = typeface('sansSemibold', 'sm', 'normal');

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: space[1],
    padding: space[1],
    borderRadius: layout.touchTarget / 2 + space[1],
    backgroundColor: color.surfaceCard,
  },
  tab: { flexShrink: 1, flexBasis: 0, minWidth: 0 },
  rail: { gap: space[1], paddingVertical: space[1] },
  face: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space[2],
    minWidth: layout.touchTarget,
    minHeight: layout.touchTarget,
    paddingHorizontal: space[1],
    paddingVertical: space[2],
  },
  railFace: { paddingHorizontal: space[3] },
  chosen: { backgroundColor: color.surfaceInverse },
  label: { ...LABEL, flexShrink: 1, textAlign: 'center' },
});
