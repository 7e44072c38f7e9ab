import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFontScale } from '@/platform/fontScale';
import { space } from '@/presentation/tokens/sizes';
import type { AttendanceMode, MarkTally } from '@/records/drafts/attendanceDraftStore';
import { ScreenLargeTitle } from '@/screenkit/page/ScreenLargeTitle';
import { DateStepper } from './DateStepper';
import { focusCardHeight } from './FocusCard';
import { ModeSwitch } from './ModeSwitch';
import { RegisterSummary } from './RegisterSummary';
import { shiftDate } from './registerDate';
import { PART_GAP, useWholeParts } from './useWholeParts';

type RegisterTopProps = {
  date: string;
  isToday: boolean;
  onDate: (date: string) => void;
  onChooseDate: () => void;
  mode: AttendanceMode;
  onMode: (mode: AttendanceMode) => void;
  counts: MarkTally;
  /** How many learners are on the roster. */
  total: number;
  onAllPresent: () => void;
  onClear?: () => void;
  /** What belongs to the way of marking: the search of the list, or the learner whose turn it is. */
  children: ReactNode;
};

/** The top of a register: its day, how it is taken, and how far it has come. */
export function RegisterTop(props: RegisterTopProps) {
  const { date, isToday, onDate, onChooseDate, mode, onMode } = props;
  const { counts, total, onAllPresent, onClear, children } = props;
  const isList = mode === 'roster';
  const { lastHeight, placePart } = useWholeParts(focusCardHeight(useFontScale()));
  return (
    <View style={[styles.top, isList ? styles.aboveRows : styles.wholePage]}>
      <ScreenLargeTitle />
      <View onLayout={placePart(0)}>
        <DateStepper
          date={date}
          isToday={isToday}
          onEarlier={() => onDate(shiftDate(date, -1))}
          onLater={() => onDate(shiftDate(date, 1))}
          onChoose={onChooseDate}
        />
      </View>
      <View onLayout={placePart(1)}>
        <ModeSwitch mode={mode} onChange={onMode} />
      </View>
      <View onLayout={placePart(2)}>
        <RegisterSummary
          counts={counts}
          total={total}
          compact={!isList}
          onAllPresent={onAllPresent}
          onClear={onClear}
        />
      </View>
      {isList ? (
        children
      ) : (
        <View style={[styles.wholePage, { minHeight: lastHeight }]} onLayout={placePart(3)}>
          {children}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  top: { gap: PART_GAP },
  aboveRows: { paddingBottom: space[4] },
  wholePage: { flexGrow: 1 },
});
