import { type Href, useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { avatarUrl } from '@/backend/session/profilePhoto';
import { useSession } from '@/backend/session/sessionStore';
import { readTeacherProfile } from '@/backend/session/teacherProfile';
import { isBirthday } from '@/domain/people/birthDates';
import { greetingName } from '@/domain/people/names';
import { calendarDay, dateKey } from '@/domain/schedule/dateKeys';
import { todaySchedule } from '@/domain/schedule/todaySchedule';
import { schoolWeek, weekSchedule } from '@/domain/schedule/weekSchedule';
import { useNotificationFeed } from '@/features/messages/feed/useNotificationFeed';
import { useReports } from '@/features/reports/summary/useReports';
import { greeting } from '@/localisation/dateTexts';
import { useNow } from '@/localisation/useNow';
import { space } from '@/presentation/tokens/sizes';
import { prefetchClassDetail } from '@/records/classes/useClassDetail';
import { useClassDetailsAhead } from '@/records/classes/useClassDetailsAhead';
import { useClassViewStore } from '@/records/preferences/classViewStore';
import { retryFailedReads } from '@/records/queries/queryCache';
import { useWeekCalendar } from '@/records/school/schoolCalendar';
import { goToTab } from '@/screenkit/page/goToTab';
import { Screen } from '@/screenkit/page/Screen';
import { useLocalRefresh } from '@/screenkit/refresh/useLocalRefresh';
import { type AttentionInput, buildAttention } from './overview/buildAttention';
import { useHomeOverview } from './overview/useHomeOverview';
import { HomeGreeting } from './parts/HomeGreeting';
import { HomeHeader } from './parts/HomeHeader';
import { HomeFailure, HomeLink } from './parts/HomeMessage';
import { HomeSkeleton } from './parts/HomeSkeleton';
import { NeedsAttention } from './parts/NeedsAttention';
import { OtherYear } from './parts/OtherYear';
import { PageWash } from './parts/PageWash';
import { PerformanceCard } from './performance/PerformanceCard';
import { usePerformancePeriod } from './performance/usePerformancePeriod';
import { quoteForDay } from './quotes/quoteForDay';
import { ScheduleSection } from './schedule/ScheduleSection';

const CLASS_PAGE = /^\/classes\/([0-9a-f]{8}-[0-9a-f-]{27})$/i;

/** The teacher's day at a glance. */
export function Home() {
  const router = useRouter();
  const now = useNow();
  const userId = useSession()?.user.id ?? null;
  const overview = useHomeOverview(userId);
  const { workspace, schoolYearId, classes } = overview;
  const calendar = useWeekCalendar(workspace?.id ?? null, schoolYearId, schoolWeek(now));
  const { refreshing, refresh } = useLocalRefresh(() => {
    overview.retry();
    calendar.retry();
    retryFailedReads();
  });
  useClassDetailsAhead(classes.map(({ id }) => id));

  // Until the closed days are known, today's classes might be none.
  const loading = overview.loading || (schoolYearId !== null && calendar.loading);
  const date = dateKey(now);
  const today = todaySchedule(classes, now, calendar.data);

  function navigate(path: Href) {
    if (path === '/classes') {
      useClassViewStore.getState().setSchoolYear(null);
      goToTab(path);
      return;
    }
    const [, classId] = CLASS_PAGE.exec(String(path)) ?? [];
    if (classId) prefetchClassDetail(classId);
    router.push(path);
  }

  return (
    <Screen
      backdrop={<PageWash />}
      header={<Header onNavigate={navigate} />}
      headerRule={false}
      onRefresh={refresh}
      refreshing={refreshing}
    >
      <View style={styles.page}>
        <View>
          <Greeting now={now} />
          <Performance userId={userId} overview={overview} />
        </View>
        {overview.error !== null ? (
          <HomeFailure
            title="Your overview could not load"
            body="ELOM could not read your saved overview. Open a class to continue, or try again."
          >
            <HomeLink label="Try Again" onPress={retryFailedReads} />
            <HomeLink label="Open Classes" onPress={() => navigate('/classes')} />
          </HomeFailure>
        ) : overview.loading || overview.inCurrentYear ? (
          <ScheduleSection
            today={today}
            week={weekSchedule(classes, now, calendar.data)}
            now={now}
            classes={classes}
            loading={loading}
            workspace={workspace}
            hasOtherYears={overview.hasOtherYears}
            calendarError={calendar.error !== null}
            onRetry={retryFailedReads}
            onNavigate={navigate}
            attendanceHref={(classId) => `/classes/${classId}/attendance?date=${date}`}
          />
        ) : (
          <OtherYear />
        )}
        {!loading && overview.error === null && classes.length > 0 && (
          <Unfinished overview={overview} today={today} date={date} onNavigate={navigate} />
        )}
      </View>
    </Screen>
  );
}

/** A component of its own: what arrives in the inbox redraws nothing else. */
function Header({ onNavigate }: { onNavigate: (path: Href) => void }) {
  const metadata = useSession()?.user.user_metadata;
  const photo = metadata?.avatar_path;
  const { unread } = useNotificationFeed({ reportErrors: false });
  return (
    <HomeHeader
      name={readTeacherProfile(metadata).fullName}
      avatarUri={avatarUrl(typeof photo === 'string' ? photo : null)}
      unread={unread}
      onProfile={() => onNavigate('/profile')}
      onSearch={() => onNavigate('/search')}
      onNotifications={() => onNavigate('/notifications')}
    />
  );
}

function Greeting({ now }: { now: Date }) {
  const metadata = useSession()?.user.user_metadata;
  const profile = readTeacherProfile(metadata);
  const name = greetingName(profile);
  const hasBirthday = profile.birthDate !== null && isBirthday(profile.birthDate, calendarDay(now));
  const words = hasBirthday ? 'Happy birthday' : greeting(now);
  return <HomeGreeting greeting={`${words}${name && `, ${name}`}!`} quote={quoteForDay(now)} />;
}

type Overview = ReturnType<typeof useHomeOverview>;

type UnfinishedProps = {
  overview: Overview;
  today: AttentionInput['today'];
  date: string;
  onNavigate: (path: Href) => void;
};

/** A component of its own: what the scores tell redraws nothing of the schedule. */
function Unfinished({ overview, today, date, onNavigate }: UnfinishedProps) {
  const { classes, risk, details, detailsLoading, detailsError } = overview;
  const areDetailsUsable = !detailsLoading && detailsError === null && details.date === date;
  const gradeGaps = areDetailsUsable ? details.gradeGaps : [];
  return (
    <View style={styles.group}>
      <NeedsAttention
        items={buildAttention({ today, gradeGaps, classes, risk, date })}
        loading={!areDetailsUsable && detailsError === null}
        hasFailed={detailsError !== null}
        onNavigate={onNavigate}
      />
      {detailsError !== null && (
        <HomeFailure
          title="Some reminders are unavailable"
          body="Your classes are still available. Try again to check for unscored assessments."
        >
          <HomeLink label="Retry Reminders" onPress={retryFailedReads} />
        </HomeFailure>
      )}
    </View>
  );
}

type PerformanceProps = { userId: string | null; overview: Overview };

function Performance({ userId, overview }: PerformanceProps) {
  const { workspace, schoolYearId, classes, availableGradingSystems } = overview;
  const { gradingSystem, period, isKnown, choose } = usePerformancePeriod(
    [userId, workspace?.id, schoolYearId].join(':'),
    overview.loading ? null : classes,
  );
  const report = useReports(isKnown ? userId : null, period, gradingSystem);
  // After a failure the last good figures stay.
  const hasFigures = report.error === null || report.classes.length > 0;
  return (
    <HomeSkeleton
      loading={overview.loading || report.loading}
      label="Loading your class performance"
    >
      <PerformanceCard
        figures={
          hasFigures
            ? {
                average: report.gradeAverage,
                graded: report.graded,
                attendanceRate: report.attendanceRate,
              }
            : null
        }
        quarter={period}
        gradingSystem={gradingSystem}
        availableGradingSystems={availableGradingSystems}
        onPeriod={(system, chosen) => choose({ gradingSystem: system, period: chosen })}
      />
    </HomeSkeleton>
  );
}

const styles = StyleSheet.create({
  page: { gap: space[6] },
  group: { gap: space[4] },
});
