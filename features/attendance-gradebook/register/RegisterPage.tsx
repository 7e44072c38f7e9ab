import { useDeferredValue, useState } from 'react';
import { StyleSheet } from 'react-native';
import { findRows } from '@/domain/people/findRows';
import { dateFromKey } from '@/domain/schedule/calendarPages';
import { dateKey } from '@/domain/schedule/dateKeys';
import { useKept } from '@/presentation/sheet/useKept';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import type { ClassDetailModel } from '@/records/classes/classDetailModel';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Screen } from '@/screenkit/page/Screen';
import { ScreenList } from '@/screenkit/page/ScreenList';
import { AttendanceRemarkSheet } from './AttendanceRemarkSheet';
import { AttendanceRow } from './AttendanceRow';
import { EmptyFilter } from './EmptyFilter';
import { FindLearners } from './FindLearners';
import { OneByOne } from './OneByOne';
import { RegisterDateSheet } from './RegisterDateSheet';
import { type RegisterQuestion, RegisterQuestions } from './RegisterQuestions';
import { RegisterTop } from './RegisterTop';
import { REGISTER_DAY } from './registerDate';
import { filterRows, type RosterFilter } from './rosterFilter';
import { SaveButton } from './SaveButton';
import type { Register } from './useRegister';

type RegisterPageProps = {
  register: Register;
  schoolClass: ClassDetailModel;
  subtitle: string;
  date: string;
  now: Date;
  onDate: (date: string) => void;
  onLeave: () => void;
};

type Find = { date: string; search: string; filter: RosterFilter };

/** The register of a day, to be marked one by one or as a list. */
export function RegisterPage(props: RegisterPageProps) {
  const { register, schoolClass, subtitle, date, now, onDate, onLeave } = props;
  const { text, dateText } = usePresentation();
  const isToday = date === dateKey(now);
  const [question, setQuestion] = useState<RegisterQuestion | null>(null);
  const [wantedDate, setWantedDate] = useState(date);
  const [isChoosingDate, setChoosingDate] = useState(false);
  const [notedId, setNotedId] = useState<string | null>(null);
  const [find, setFind] = useState<Find>({ date, search: '', filter: 'all' });
  const { search, filter } = find;
  // Each day's list begins whole.
  if (find.date !== date) setFind({ date, search: '', filter: 'all' });
  const setSearch = (text: string) => setFind({ date, search: text, filter });
  const setFilter = (wanted: RosterFilter) => setFind({ date, search, filter: wanted });
  const close = () => setQuestion(null);
  const isList = register.mode === 'roster';
  const canSave = register.isUnsaved && register.counts.counted > 0;

  function changeDate(wanted: string) {
    if (wanted === date) return;
    if (register.isUnsaved) {
      setWantedDate(wanted);
      setQuestion('date');
    } else {
      onDate(wanted);
    }
  }

  const lastNotedId = useKept(notedId);
  const noted = register.rows.find(({ id }) => id === lastNotedId);
  // In the list, the tapped row shows its mark by itself: figures and filters may follow it.
  const latest = useDeferredValue(register);
  const listed = isList && latest.key === register.key ? latest : register;
  const { rows, counts, savedCount, mark, markAllPresent, clearMarks } = listed;
  const visible = findRows(filterRows(rows, filter), search);
  // A learner whose new mark the filter leaves out makes room for the next one, and so does the button
  // above the list that marks the rest.
  const rowsInPlace = `${filter === 'all' || visible.length} ${counts.counted === rows.length}`;
  // Another day moves them too, once its list is whole, but leaves its arrows beneath the finger.
  const [place, setPlace] = useState({ date, rowsInPlace, moves: 0 });
  const isListed = find.date === date;
  if (isListed && (place.date !== date || place.rowsInPlace !== rowsInPlace)) {
    const moves = place.date === date ? place.moves + 1 : place.moves;
    setPlace({ date, rowsInPlace, moves });
  }

  function clear() {
    if (savedCount > 0) {
      setQuestion('clear');
    } else {
      clearMarks();
      setFilter('all');
    }
  }
  function review() {
    setFilter(listed.unmarked > 0 ? 'unmarked' : 'all');
    listed.setMode('roster');
  }

  return (
    <Screen
      scroll={false}
      listLargeTitle
      shown={isList && place.moves}
      header={
        <ScreenHeader
          title={text('Take Attendance')}
          subtitle={subtitle}
          // Marks that were left unsaved keep the register on their day, which a scrolled list hides.
          barTitle={isToday ? undefined : dateText(REGISTER_DAY.format, dateFromKey(date))}
          onBack={() => (register.isUnsaved ? setQuestion('leave') : onLeave())}
          backLabel="Back To Class"
        />
      }
      footer={
        // One by one, its room is there from the start: the marks must not move under the thumb.
        (canSave || !isList) && (
          <SaveButton
            isShown={canSave}
            isOffline={register.isOffline}
            registerKey={register.key}
            onPress={() => (register.unmarked > 0 ? setQuestion('save') : register.save())}
          />
        )
      }
    >
      <ScreenList
        endInSight={!isList}
        data={isList ? visible : []}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => (
          <AttendanceRow
            registerKey={listed.key}
            studentId={item.id}
            name={item.name}
            lrn={item.lrn}
            status={item.status}
            remark={item.remark}
            onMark={mark}
            onNote={setNotedId}
          />
        )}
        gap={space[2.5]}
        ListHeaderComponentStyle={!isList && styles.wholePage}
        keyboardShouldPersistTaps="handled"
        inSight={12}
        maxToRenderPerBatch={12}
        windowSize={7}
        ListEmptyComponent={isList ? <EmptyFilter filter={filter} search={search} /> : null}
        ListHeaderComponent={
          <RegisterTop
            date={date}
            isToday={isToday}
            onDate={changeDate}
            onChooseDate={() => setChoosingDate(true)}
            mode={register.mode}
            onMode={register.setMode}
            counts={counts}
            total={rows.length}
            onAllPresent={markAllPresent}
            onClear={counts.counted > 0 || savedCount > 0 ? clear : undefined}
          >
            {isList ? (
              <FindLearners
                search={search}
                onSearch={setSearch}
                filter={filter}
                onFilter={setFilter}
                counts={counts}
                total={rows.length}
              />
            ) : (
              <OneByOne register={listed} onReview={review} />
            )}
          </RegisterTop>
        }
      />
      <RegisterDateSheet
        schoolClass={schoolClass}
        visible={isChoosingDate}
        date={date}
        now={now}
        commitOnClose={register.isUnsaved}
        onSelect={changeDate}
        onDismiss={() => setChoosingDate(false)}
      />
      <AttendanceRemarkSheet
        visible={notedId !== null}
        name={noted?.name ?? text('Student')}
        remark={noted?.remark ?? ''}
        onChange={(remark) => notedId !== null && register.note(notedId, remark)}
        onClose={() => setNotedId(null)}
      />
      <RegisterQuestions
        register={register}
        question={question}
        onClose={close}
        onSave={() => {
          close();
          void register.save();
        }}
        onLeave={() => {
          close();
          onLeave();
        }}
        onChangeDate={() => {
          close();
          register.discard();
          onDate(wantedDate);
        }}
        onClear={async () => {
          if (await register.clearSaved()) setFilter('all');
          close();
        }}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({ wholePage: { flexGrow: 1 } });
