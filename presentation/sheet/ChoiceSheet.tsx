import { ScrollView } from 'react-native';
import { useWindowSize } from '@/platform/window';
import type { IconName } from '../Icon';
import { usePresentation } from '../usePresentation';
import { Sheet } from './Sheet';
import { choiceColumn, SheetChoice } from './SheetChoice';

export type ChoiceOption<Value extends string | number = string> = {
  value: Value;
  /** An English text, translated when it is drawn. */
  label: string;
  icon?: IconName;
  /** Draws a line above the row. */
  separated?: boolean;
  /** The label is the teacher's own, as a class's name is, and stays as it is. */
  nativeLabel?: boolean;
};

type ChoiceSheetProps<Value extends string | number> = {
  visible: boolean;
  onDismiss: () => void;
  /** For a choice that leads to another page: a field there takes the focus only once the sheet is gone. */
  onClosed?: () => void;
  title: string;
  options: readonly ChoiceOption<Value>[];
  /** The chosen value; null when the choice has been cleared. */
  selected?: Value | null;
  onSelect: (value: Value) => void;
  /** The first row, which clears the choice. It needs `onClear`. */
  clear?: { label: string; icon: IconName };
  onClear?: () => void;
};

/** Asks for one choice and closes with it. */
export function ChoiceSheet<Value extends string | number>({
  visible,
  onDismiss,
  onClosed,
  title,
  options,
  selected,
  onSelect,
  clear,
  onClear,
}: ChoiceSheetProps<Value>) {
  const { text } = usePresentation();
  const { height } = useWindowSize();
  return (
    <Sheet
      visible={visible}
      onDismiss={onDismiss}
      onClosed={onClosed}
      title={title}
      closeLabel={`Close ${title}`}
    >
      <ScrollView
        role="radiogroup"
        aria-label={text(title)}
        showsVerticalScrollIndicator={false}
        style={{ maxHeight: height * 0.6 }}
        contentContainerStyle={choiceColumn}
      >
        {clear && onClear && (
          <SheetChoice
            {...clear}
            selected={selected === null}
            onPress={() => {
              onClear();
              onDismiss();
            }}
          />
        )}
        {options.map(({ value, ...row }) => (
          <SheetChoice
            key={value}
            {...row}
            selected={value === selected}
            onPress={() => {
              onSelect(value);
              onDismiss();
            }}
          />
        ))}
      </ScrollView>
    </Sheet>
  );
}
