import { useLocalSearchParams, useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { dateKey } from '@/domain/schedule/dateKeys';
import { useNow } from '@/localisation/useNow';
import { useScreenFocus } from '@/platform/screenFocus';
import { Button } from '@/presentation/Button';
import { Heading } from '@/presentation/Heading';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { classTitle } from '@/records/classes/classTitle';
import { useClassDetail } from '@/records/classes/useClassDetail';
import { useAttendanceDraft } from '@/records/drafts/attendanceDraftStore';
import { useWorkspaceOfClass } from '@/records/workspaces/useWorkspaceOfClass';
import { Card } from '@/screenkit/cards/Card';
import { ClassArchived } from '@/screenkit/emptyStates/ClassArchived';
import { ClassGone } from '@/screenkit/emptyStates/ClassGone';
import { EmptyState } from '@/screenkit/emptyStates/EmptyState';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { goToTab } from '@/screenkit/page/goToTab';
import { Screen } from '@/screenkit/page/Screen';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { AttendanceSkeleton } from './register/AttendanceSkeleton';
import { RegisterPage } from './register/RegisterPage';
import { requestedDate } from './register/registerDate';
import { useAttendanceRegister } from './register/useAttendanceRegister';
import { useRegister } from './register/useRegister';
import { classPage, useLeaveTo } from './useLeaveTo';

/** The attendance register of a class. */
export function Attendance() {
  const { classId = '', ...parameters } = useLocalSearchParams<{
    classId: string;
    date?: string;
  }>();
  const { text } = usePresentation();
  const now = useNow();
  const today = dateKey(now);
  const [date, setDate] = useState(() => requestedDate(parameters.date, today));
  const isInWorkspace = useWorkspaceOfClass(classId);
  const schoolClass = useClassDetail(classId || null);
  const saved = useAttendanceRegister(classId || null, date);
  const mode = useAttendanceDraft((draft) => draft.mode);
  const back = useBackOr(`/classes/${classId}`);
  const leaveTo = useLeaveTo();
  const leave = () => leaveTo(classPage(classId));
  const screen = useScreenFocus();
  const register = useRegister({
    classId,
    date,
    saved,
    // A teacher who has left meanwhile stays where they are.
    onSaved: () => screen.isFocused() && back(),
  });
  useFollowToday(today, (before) => {
    // On a clock that was put back, yesterday’s register may be one that is still to come.
    if ((date === before || date > today) && !register.hasUnsaved()) setDate(today);
  });

  const title = text('Take Attendance');
  const subtitle = schoolClass.found ? classTitle(schoolClass) : '\u00a0';

  const isLoading = schoolClass.found ? saved.loading : !isInWorkspace;
  if (schoolClass.loading || isLoading) {
    return (
      <Screen
        header={
          <ScreenHeader
            title={title}
            subtitle={subtitle}
            barSubtitle=""
            onBack={back}
            backLabel="Back To Class"
          />
        }
      >
        <AttendanceSkeleton mode={mode} />
      </Screen>
    );
  }
  if (!schoolClass.found) {
    return (
      <Screen
        header={<ScreenHeader title={text('Class Not Found')} onBack={() => goToTab('/classes')} />}
      >
        <ClassGone />
      </Screen>
    );
  }
  if (saved.error !== null) {
    return (
      <Screen header={<ScreenHeader title={title} onBack={back} />}>
        <Unreadable reason={saved.error} onRetry={saved.retry} />
      </Screen>
    );
  }
  if (schoolClass.isArchived) {
    return <ClassArchived schoolClass={schoolClass} onLeave={leave} />;
  }
  if (saved.roster.length === 0) {
    return (
      <Screen header={<ScreenHeader title={title} onBack={back} backLabel="Back To Class" />}>
        <NobodyEnrolled
          classId={classId}
          isToday={date === today}
          canAdd={schoolClass.canManageRoster}
          onToday={() => setDate(today)}
        />
      </Screen>
    );
  }
  return (
    <RegisterPage
      register={register}
      schoolClass={schoolClass}
      subtitle={subtitle}
      date={date}
      now={now}
      onDate={setDate}
      onLeave={leave}
    />
  );
}

type NobodyEnrolledProps = {
  classId: string;
  isToday: boolean;
  canAdd: boolean;
  onToday: () => void;
};

/** A day without learners, with what can be done about it. */
function NobodyEnrolled({ classId, isToday, canAdd, onToday }: NobodyEnrolledProps) {
  const router = useRouter();
  const nobody = {
    placement: 'screen',
    illustration: 'attendance',
    title: 'Nobody on this class list',
  } as const;
  if (!isToday) {
    return (
      <EmptyState
        {...nobody}
        body="No students were enrolled on this date. Choose another day to view its register."
        actionLabel="Return to Today"
        onAction={onToday}
      />
    );
  }
  if (!canAdd) {
    return <EmptyState {...nobody} body="Your school administrator manages this roster." />;
  }
  return (
    <EmptyState
      {...nobody}
      body="Add students to the class before taking attendance."
      actionLabel="Add Student"
      onAction={() => router.push(`/classes/${classId}/students/new`)}
    />
  );
}

/** Tells when a day has begun, with the day that was today before. */
function useFollowToday(today: string, onNewDay: (before: string) => void) {
  const known = useRef(today);
  const tell = useEffectEvent(onNewDay);
  useEffect(() => {
    const before = known.current;
    known.current = today;
    if (before !== today) tell(before);
  }, [today]);
}

type UnreadableProps = { reason: string; onRetry: () => void };

function Unreadable({ reason, onRetry }: UnreadableProps) {
  const { paint, text } = usePresentation();
  return (
    <Card style={styles.card}>
      <Heading style={paint(homeType.rowTitle)}>{text('Could not load the register')}</Heading>
      <Text style={paint(homeType.body)}>{text(reason)}</Text>
      <Button label="Try Again" variant="neutral" onPress={onRetry} />
    </Card>
  );
}

const styles = StyleSheet.create({ card: { gap: space[3] } });
