import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { dateKey } from '@/domain/schedule/dateKeys';
import { useWindowSize } from '@/platform/window';
import { Sheet } from '@/presentation/sheet/Sheet';
import { space } from '@/presentation/tokens/sizes';
import { Note } from '../notices/Note';
import { ScheduleCalendar, type ScheduleCalendarProps } from './ScheduleCalendar';

export type CalendarSheetProps = Omit<ScheduleCalendarProps, 'view' | 'onJump' | 'presentation'> & {
  visible: boolean;
  /** An English text, translated when it is drawn. */
  title?: string;
  /** Hands the day over once the sheet is gone, not at the tap. */
  commitOnClose?: boolean;
  /** Hides the sheet: also after a choice. */
  onDismiss: () => void;
};

const MOST_OF_WINDOW = 0.72;

/** A month calendar in a sheet, to choose one day. */
export function CalendarSheet({
  visible,
  title = 'Choose Date',
  selected,
  ready = true,
  commitOnClose = false,
  onSelect,
  onDismiss,
  ...calendar
}: CalendarSheetProps) {
  const { height } = useWindowSize();
  const opening = visible ? dateKey(selected) : null;
  const [choice, setChoice] = useState<Choice>({ opening, date: selected, isPending: false });
  if (opening !== choice.opening) {
    // Each opening begins with the owner's day, and with nothing pending.
    setChoice(
      opening === null ? { ...choice, opening } : { opening, date: selected, isPending: false },
    );
  }

  return (
    <Sheet
      visible={visible}
      title={title}
      onDismiss={onDismiss}
      onClosed={() => {
        if (!choice.isPending) return;
        setChoice({ ...choice, isPending: false });
        onSelect(choice.date);
      }}
    >
      <ScrollView
        showsVerticalScrollIndicator={false}
        style={{ maxHeight: height * MOST_OF_WINDOW }}
        contentContainerStyle={styles.content}
      >
        <ScheduleCalendar
          {...calendar}
          view="month"
          presentation="sheet"
          selected={choice.date}
          ready={ready}
          onSelect={(date) => {
            setChoice({ ...choice, date, isPending: commitOnClose });
            onDismiss();
            if (!commitOnClose) onSelect(date);
          }}
        />
        {!ready && (
          <View style={styles.note}>
            <Note>Schedule details are unavailable. You can still choose a date.</Note>
          </View>
        )}
      </ScrollView>
    </Sheet>
  );
}

type Choice = {
  /** The key of the owner's day while the sheet is open. */
  opening: string | null;
  date: Date;
  isPending: boolean;
};

const styles = StyleSheet.create({
  content: { paddingHorizontal: space[3], paddingBottom: space[3] },
  note: { paddingHorizontal: space[2] },
});
