import { Sheet } from '../sheet/Sheet';
import { TimeWheels } from './TimeWheels';
import { useOpenings } from './WheelPicker';

type TimeListSheetProps = {
  visible: boolean;
  title: string;
  value: string;
  after?: string;
  onSelect: (time: string) => void;
  onDismiss: () => void;
};

/** Asks for a time of day. What the wheels were turned to is dropped unless it is confirmed. */
export function TimeListSheet({
  visible,
  title,
  value,
  after = '',
  onSelect,
  onDismiss,
}: TimeListSheetProps) {
  const openings = useOpenings(visible);
  return (
    <Sheet visible={visible} onDismiss={onDismiss} title={title} closeLabel={`Cancel ${title}`}>
      <TimeWheels
        key={`${openings} ${after}`}
        value={value}
        after={after}
        onSelect={(time) => {
          onSelect(time);
          onDismiss();
        }}
      />
    </Sheet>
  );
}
