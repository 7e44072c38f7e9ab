import { dateKey } from '@/domain/schedule/dateKeys';
import { useNow } from '@/localisation/useNow';
import { isYearOfToday } from '@/records/classes/teacherClasses';
import { useTeacherClasses } from '@/records/classes/useTeacherClasses';
import { useActivityReadIds } from '@/records/preferences/notificationStore';
import { useLiveQuery } from '@/records/queries/useLiveQuery';
import { useActiveWorkspace } from '@/records/workspaces/useWorkspaces';
import { NO_DETAILS } from './homeDetails';
import { readHomeDetails } from './readHomeDetails';
import { riskSummary } from './riskSummary';
import { viewedYearId } from './viewedYearId';

const DETAIL_TABLES = [
  'enrollments',
  'students',
  'grade_items',
  'grade_scores',
  'school_days',
] as const;

/**
 * The teacher's classes with today's marks and open flags, and what is unfinished in them. The
 * classes are those of the classes tab, read once for both; they don't wait for the scores.
 */
export function useHomeOverview(userId: string | null) {
  const workspace = useActiveWorkspace();
  const classes = useTeacherClasses(userId, null, { reportErrors: false });
  const readIds = useActivityReadIds();
  const today = dateKey(useNow());
  const { cards, schoolYears } = classes;
  const schoolYearId = viewedYearId(classes);

  const schoolId = workspace?.id ?? '';
  const classIds = cards.map(({ id }) => id);
  const details = useLiveQuery({
    name: 'home-details',
    tables: DETAIL_TABLES,
    key: workspace && !classes.loading ? [schoolId, schoolYearId, ...classIds].join(':') : null,
    read: () => readHomeDetails(classIds, { schoolId, schoolYearId, day: dateKey(new Date()) }),
    initial: NO_DETAILS,
    reportErrors: false,
  });

  return {
    workspace,
    schoolYearId,
    schoolYearLabel: classes.schoolYearLabel,
    inCurrentYear: isYearOfToday(classes, today),
    hasOtherYears: schoolYears.length > 1,
    loading: classes.loading,
    error: classes.error,
    classes: cards,
    availableGradingSystems: [...new Set(cards.map(({ gradingSystem }) => gradingSystem))],
    details: details.data,
    detailsLoading: details.loading,
    detailsError: details.error,
    risk: riskSummary(classes.openFlags, readIds),
    retry() {
      classes.retry();
      details.retry();
    },
  };
}
