/*
 * Holds the choice of the report page and reads the figures for it. The choice sets the period and
 * system to read, the summary that comes back may correct the choice, and that may start another
 * read until both agree.
 */
import { useState } from 'react';
import { useSession } from '@/backend/session/sessionStore';
import { useViewedSchoolYear } from '@/records/preferences/academicViewStore';
import { useActiveWorkspaceState } from '@/records/workspaces/useWorkspaces';
import { useReports } from '../summary/useReports';
import {
  followSummary,
  isOtherSystem,
  NOTHING_CHOSEN,
  periodToRead,
  type ReportChoice,
} from './reportChoice';

/** The figures of the chosen classes and period. Another workspace or school year starts anew. */
export function useReportScreen() {
  const teacherId = useSession()?.user?.id ?? null;
  const { workspace, loading: isWorkspaceLoading } = useActiveWorkspaceState();
  const schoolYearId = useViewedSchoolYear(workspace?.id ?? null);
  const place = `${workspace?.id}:${schoolYearId}`;
  // The state remembers the place it was made for, so a choice from another workspace or school
  // year is recognised.
  const [{ of, choice }, setState] = useState({ of: place, choice: NOTHING_CHOSEN });
  const setChoice = (next: ReportChoice) => setState({ of: place, choice: next });
  const period = periodToRead(choice);
  const summary = useReports(teacherId, period, choice.gradingSystem);
  const isSettled = !isWorkspaceLoading && !summary.loading && summary.error === null;

  if (of !== place) {
    // The grading system is carried over; period, class and the rest start empty.
    setChoice({ ...NOTHING_CHOSEN, gradingSystem: choice.gradingSystem });
  } else if (isSettled && workspace) {
    const followed = followSummary(choice, summary);
    // followSummary returns the same object when nothing changes. Without this check, setting
    // state while drawing would never stop.
    if (followed !== choice) setChoice(followed);
  }

  return {
    teacherId,
    workspace,
    schoolYearId,
    summary,
    loading: isWorkspaceLoading || summary.loading || isOtherSystem(choice, summary),
    choice,
    period,
    // Merges into the choice of this render, so fields that change together belong in one call.
    choose: (changed: Partial<ReportChoice>) => setChoice({ ...choice, ...changed }),
  };
}
