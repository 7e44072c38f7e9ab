import { memo, useLayoutEffect, useState } from 'react';
import {
  type GestureResponderEvent,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import type { IconName } from '@/presentation/Icon';
import { NamedGroup } from '@/presentation/NamedGroup';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { useSecondTap } from '@/presentation/useSecondTap';
import { SELECTION_MS, type SelectionBox } from '../selection/selectionMotion';
import { useOwnersAnswer } from '../selection/useOwnersAnswer';
import { FilterChipButton, type FilterChipButtonProps } from './FilterChipButton';
import { FilterRail } from './FilterRail';

export type FilterChip<Key extends string = string> = {
  key: Key;
  /** An English text, translated when it is drawn. */
  label: string;
  count?: number;
  icon?: IconName;
};

type FilterChipsProps<Key extends string = string> = {
  chips: readonly FilterChip<Key>[];
  value: Key | null | undefined;
  /** Called at every press, also on the chosen chip, but not at the second tap of a hurried hand. */
  onChange: (key: Key) => void;
  /** One line that scrolls sideways, in place of lines that wrap. */
  scroll?: boolean;
  /** What the screen reader calls the group, in English. */
  label: string;
  /** How far the screen's edges are: the line reaches up to them. */
  inset?: number;
  role?: 'radio' | 'tab';
  contentContainerStyle?: StyleProp<ViewStyle>;
};

/** Chips of which one is chosen: what a list shows. */
export function FilterChips<Key extends string>({
  chips,
  value,
  onChange,
  scroll = false,
  label,
  inset = space[5],
  role = 'radio',
  contentContainerStyle,
}: FilterChipsProps<Key>) {
  const { paint, text } = usePresentation();
  const [boxes] = useState(() => new Map<string, SelectionBox>());
  const selection = useSharedValue<string | null>(value ?? null);
  const target = useSharedValue<SelectionBox | null>(null);
  const { answers, awaitAnswer } = useOwnersAnswer();
  const isSecondTap = useSecondTap(scroll ? SELECTION_MS : 0);

  function show(key: string | null) {
    selection.set(key);
    target.set((key !== null && boxes.get(key)) || null);
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: an owner may answer with the same value.
  useLayoutEffect(() => show(value ?? null), [value, answers]);

  function choose(key: string, event: GestureResponderEvent) {
    // The line has brought another chip beneath the finger.
    if (isSecondTap(event)) return;
    // The chips start to turn before the owner has drawn its answer.
    show(key);
    onChange(key as Key);
    awaitAnswer();
  }
  const items = chips.map(({ key, ...look }) => (
    <Chip
      key={key}
      {...look}
      role={role}
      selected={key === value}
      selection={selection}
      selectionKey={key}
      onChoose={choose}
    />
  ));
  const groupRole = role === 'tab' ? 'tablist' : 'radiogroup';

  if (!scroll) {
    return (
      <NamedGroup
        role={groupRole}
        label={text(label)}
        style={[styles.lines, paint(contentContainerStyle)]}
      >
        {items}
      </NamedGroup>
    );
  }
  return (
    <FilterRail
      label={label}
      role={groupRole}
      inset={inset}
      selectionTarget={target}
      contentContainerStyle={[styles.rail, contentContainerStyle]}
      onItemLayout={(index, { x, y, width, height }) => {
        const key = chips[index]?.key;
        if (key === undefined) return;
        boxes.set(key, { x, y, width, height });
        if (key === value) show(key);
      }}
    >
      {items}
    </FilterRail>
  );
}

type ChipProps = Omit<FilterChipButtonProps, 'onPress' | 'selectionKey'> & {
  selectionKey: string;
  onChoose: (key: string, event: GestureResponderEvent) => void;
};

/** A press changes two chips of the group, a new count one: the others are not drawn again. */
const Chip = memo(function Chip({ onChoose, ...chip }: ChipProps) {
  return <FilterChipButton {...chip} onPress={(event) => onChoose(chip.selectionKey, event)} />;
});

const styles = StyleSheet.create({
  lines: { flexDirection: 'row', flexWrap: 'wrap', gap: space[2], maxWidth: '100%' },
  rail: { gap: space[2], paddingVertical: space[1] },
});
