import { ScrollView } from 'react-native';
import type { IconName } from '../Icon';
import { usePresentation } from '../usePresentation';
import { Sheet } from './Sheet';
import { choiceColumn, SheetChoice } from './SheetChoice';

export type SortDirection = 'asc' | 'desc';

export type SortKeyOption<Key extends string> = { value: Key; label: string; icon: IconName };

export type SortSheetProps<Key extends string> = {
  visible: boolean;
  onDismiss: () => void;
  keys: readonly SortKeyOption<Key>[];
  /** What the directions mean for each key: "A to Z" and "Z to A". */
  directionLabels: Record<Key, Record<SortDirection, string>>;
  sort: Key;
  direction: SortDirection;
  onSort: (key: Key) => void;
  onDirection: (direction: SortDirection) => void;
};

/** Asks by what a list is sorted, and which way. */
export function SortSheet<Key extends string>({
  visible,
  onDismiss,
  keys,
  directionLabels,
  sort,
  direction,
  onSort,
  onDirection,
}: SortSheetProps<Key>) {
  const { text, format } = usePresentation();

  const directionRow = (way: SortDirection, template: string) => (
    <SheetChoice
      nativeLabel
      separated={way === 'asc'}
      label={format(template, [text(directionLabels[sort][way])])}
      icon={`sort-${way}`}
      selected={direction === way}
      onPress={() => {
        onDirection(way);
        onDismiss();
      }}
    />
  );

  return (
    <Sheet visible={visible} onDismiss={onDismiss} title="Sort" closeLabel="Close Sort">
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={choiceColumn}>
        {keys.map(({ value, ...row }) => (
          <SheetChoice
            key={value}
            {...row}
            selected={value === sort}
            onPress={() => {
              onSort(value);
              onDismiss();
            }}
          />
        ))}
        {directionRow('asc', 'Ascending ({0})')}
        {directionRow('desc', 'Descending ({0})')}
      </ScrollView>
    </Sheet>
  );
}
