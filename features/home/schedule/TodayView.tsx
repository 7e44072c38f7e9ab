import type { Href } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { nextMeeting } from '@/domain/schedule/classMeetings';
import { clockTime } from '@/domain/schedule/scheduleTexts';
import { OUTSIDE_SCHOOL_YEAR } from '@/domain/schedule/schoolCalendar';
import { localizedDateFormat } from '@/localisation/locale';
import { PressSurface } from '@/presentation/PressSurface';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import type { TeacherClassCard } from '@/records/classes/teacherClasses';
import type { Workspace } from '@/records/workspaces/readWorkspaces';
import { ClassDayCard } from '../day/ClassDayCard';
import { CardGroup, ScheduleGroup } from '../day/dayGroups';
import { ScheduleNote, ScheduleRow } from '../day/ScheduleRow';
import { HomeLink, HomeMessage } from '../parts/HomeMessage';
import { ClassFeatureCard } from './ClassFeatureCard';
import { type ClassEntry, overText, pastStatus, restStatus, type Today } from './todayTexts';

const WEEKDAY = localizedDateFormat({ weekday: 'long' });
const MOST_ROWS = 3;

export type TodayViewProps = {
  today: Today;
  now: Date;
  classes: readonly TeacherClassCard[];
  workspace: Workspace | null;
  /** The workspace has more school years than the one in view. */
  hasOtherYears: boolean;
  onNavigate: (path: Href) => void;
  /** Where today's register of a class is taken. */
  attendanceHref: (classId: string) => Href;
  /** Shows the whole week. */
  onWeek: () => void;
};

/** What comes now, what comes later, and what is over today. */
export function TodayView(props: TodayViewProps) {
  const { format } = usePresentation();
  const { today, classes, onNavigate, attendanceHref } = props;
  if (classes.length === 0) return <NoClassesYet {...props} />;
  if (today.total === 0) return <NoClassesToday {...props} />;

  const { featured, past } = today;
  const openClass = ({ cls }: ClassEntry) => onNavigate(`/classes/${cls.id}`);
  return (
    <View style={styles.blocks}>
      {featured ? (
        <ClassFeatureCard
          entry={featured}
          onView={() => openClass(featured)}
          onAttendance={() => onNavigate(attendanceHref(featured.cls.id))}
        />
      ) : (
        past.length === today.total && <ClassesOver today={today} />
      )}
      <LaterToday {...props} />
      {past.length > 0 && (
        <CardGroup
          title="Earlier Today"
          detail={
            today.registers > 0
              ? format('{0} of {1} recorded', [today.recorded, today.registers])
              : undefined
          }
        >
          {past.map((entry) => {
            const isDone = entry.register === 'complete' || entry.register === 'empty';
            return (
              <ClassDayCard
                key={entry.cls.id}
                cls={entry.cls}
                status={pastStatus(entry)}
                action={isDone ? 'Open class' : 'Finish attendance'}
                transitionToClass={isDone}
                onPress={() =>
                  isDone ? openClass(entry) : onNavigate(attendanceHref(entry.cls.id))
                }
              />
            );
          })}
        </CardGroup>
      )}
    </View>
  );
}

function LaterToday({ today, onNavigate, onWeek }: TodayViewProps) {
  const { format } = usePresentation();
  const { ongoing, upcoming, untimed, featured } = today;
  const rest = [...ongoing, ...upcoming, ...untimed].filter((entry) => entry !== featured);
  const hidden = rest.length - MOST_ROWS;
  if (rest.length === 0) return null;
  return (
    <ScheduleGroup title="Upcoming" detail={format('{0} later today', [rest.length])}>
      {rest.slice(0, MOST_ROWS).map((entry, index) => (
        <ScheduleRow
          key={entry.cls.id}
          cls={entry.cls}
          status={restStatus(entry, upcoming[0])}
          first={index === 0}
          onPress={() => onNavigate(`/classes/${entry.cls.id}`)}
        />
      ))}
      {hidden > 0 && (
        <PressSurface
          role="button"
          aria-label={format('See {0} more in Full Schedule', [hidden])}
          onPress={onWeek}
        >
          <ScheduleNote>{format('+ {0} more today · Full Schedule', [hidden])}</ScheduleNote>
        </PressSurface>
      )}
    </ScheduleGroup>
  );
}

function ClassesOver({ today }: { today: Today }) {
  const { format } = usePresentation();
  return <HomeMessage title="Classes are over for today" body={format(...overText(today))} />;
}

function NoClassesYet({ workspace, hasOtherYears, onNavigate }: TodayViewProps) {
  const { text } = usePresentation();
  const isPersonal = workspace?.isPersonal === true;
  return (
    <HomeMessage
      title="No classes in this workspace yet"
      body={text(
        isPersonal
          ? 'Create a class, then add students from its roster.'
          : 'Classes assigned by your school will appear here automatically.',
      )}
      mascot="welcome"
    >
      {isPersonal ? (
        <HomeLink label="Create Class" onPress={() => onNavigate('/classes/new')} />
      ) : (
        <HomeLink label="Open Classes" onPress={() => onNavigate('/classes')} />
      )}
      {hasOtherYears && (
        <HomeLink
          label="School Year Settings"
          onPress={() => onNavigate('/settings?section=school-year')}
        />
      )}
    </HomeMessage>
  );
}

function NoClassesToday({ today, now, classes, onWeek }: TodayViewProps) {
  const { text } = usePresentation();
  const next = today.closed === OUTSIDE_SCHOOL_YEAR ? null : nextMeeting(classes, now);
  const start = next?.cls.startTime;
  const parts = [
    today.closed,
    // This sentence is always English, and so is its weekday.
    next &&
      `Next: ${next.cls.subjectName} on ${WEEKDAY.format(next.date, 'en')}${start ? ` at ${clockTime(start)}` : ''}.`,
  ];
  return (
    <HomeMessage
      title={today.closed === null ? 'No classes scheduled today' : 'No classes today'}
      body={parts.filter(Boolean).join(' ') || text('Your class records are always available.')}
      art="class-schedule"
    >
      <HomeLink label="See This Week" onPress={onWeek} />
    </HomeMessage>
  );
}

const styles = StyleSheet.create({ blocks: { gap: space[5] } });
