import { useLocalSearchParams, useRouter } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { dateKey } from '@/domain/schedule/dateKeys';
import { useNow } from '@/localisation/useNow';
import { Button } from '@/presentation/Button';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { classTitle } from '@/records/classes/classTitle';
import { useClassDetail } from '@/records/classes/useClassDetail';
import { AcademicHeading } from '@/screenkit/cards/academicParts';
import { EmptyState } from '@/screenkit/emptyStates/EmptyState';
import { FilterChips } from '@/screenkit/filters/FilterChips';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Screen } from '@/screenkit/page/Screen';
import { ScreenLargeTitle } from '@/screenkit/page/ScreenLargeTitle';
import { ScreenList } from '@/screenkit/page/ScreenList';
import { SkeletonList } from '@/screenkit/skeletons/SkeletonList';
import { AttendanceTotals } from './overview/AttendanceTotals';
import { RecordedDay } from './overview/RecordedDay';
import { useAttendanceHistory } from './register/useAttendanceHistory';
import { classPage, useLeaveTo } from './useLeaveTo';

type DateRange = 'all' | 'month';

/** The saved attendance of a class, summed up and day by day. */
export function AttendanceOverview() {
  const { classId = '' } = useLocalSearchParams<{ classId: string }>();
  const { text } = usePresentation();
  const router = useRouter();
  const leaveTo = useLeaveTo();
  const leave = () => leaveTo(classPage(classId));
  const [range, setRange] = useState<DateRange>('all');
  const month = dateKey(useNow()).slice(0, 7);
  const schoolClass = useClassDetail(classId || null);
  const { found, isArchived } = schoolClass;
  const history = useAttendanceHistory(
    schoolClass.loading || !found ? null : classId,
    schoolClass.roster.map(({ id }) => id),
  );
  const isLoading = schoolClass.loading || (found && history.loading);
  const daysOfMonth = history.data.filter(({ date }) => date.startsWith(month));
  const days = range === 'all' ? history.data : daysOfMonth;

  return (
    <Screen
      scroll={false}
      listLargeTitle
      header={
        <ScreenHeader
          title={text('Attendance Overview')}
          subtitle={found ? classTitle(schoolClass) : undefined}
          onBack={leave}
        />
      }
      footer={
        found && !isArchived ? (
          <Button
            label="Take Attendance"
            variant="ink"
            icon="record-attendance"
            onPress={() => router.push(`/classes/${classId}/attendance`)}
          />
        ) : undefined
      }
    >
      <ScreenList
        data={isLoading ? [] : days}
        keyExtractor={({ date }) => date}
        renderItem={({ item }) => (
          <RecordedDay classId={classId} day={item} canEdit={!isArchived} />
        )}
        gap={space[3]}
        ListHeaderComponent={
          <View style={styles.head}>
            <ScreenLargeTitle />
            {!isLoading && (
              <FilterChips<DateRange>
                scroll
                label="Attendance date range"
                chips={[
                  { key: 'all', label: 'All Recorded' },
                  { key: 'month', label: 'This Month', count: daysOfMonth.length },
                ]}
                value={range}
                onChange={setRange}
              />
            )}
            {!isLoading && found && <AttendanceTotals days={days} />}
            <AcademicHeading
              title="Daily Registers"
              detail="Review saved attendance by date. Recording opens separately."
            />
          </View>
        }
        ListEmptyComponent={
          isLoading ? (
            <SkeletonList variant="report" count={3} label="Loading attendance history" />
          ) : (
            <NoDays found={found} history={history} />
          )
        }
      />
    </Screen>
  );
}

type NoDaysProps = { found: boolean; history: ReturnType<typeof useAttendanceHistory> };

function NoDays({ found, history }: NoDaysProps) {
  if (history.error !== null) {
    return (
      <EmptyState
        placement="screen"
        title="Attendance could not be loaded"
        body={history.error}
        actionLabel="Try Again"
        onAction={history.retry}
      />
    );
  }
  const placement = history.data.length > 0 ? 'compact' : 'screen';
  return found ? (
    <EmptyState
      placement={placement}
      illustration="attendance"
      title="No attendance in this range"
      body="Saved registers appear here. Use Take Attendance to record a class session."
    />
  ) : (
    <EmptyState
      placement={placement}
      illustration="attendance"
      title="Class unavailable"
      body="Choose a class from the selected workspace."
    />
  );
}

const styles = StyleSheet.create({
  head: { gap: space[4], paddingBottom: space[4] },
});
