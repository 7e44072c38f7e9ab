import { createContext, use } from 'react';
import { AcademicTabs } from '@/screenkit/tabs/AcademicTabs';
import type { ReportLens } from '../parts/reportScope';

export const LENSES = [
  { value: 'overview', label: 'Overview' },
  { value: 'attendance', label: 'Attendance' },
  { value: 'grades', label: 'Grades' },
] as const;

/** Only what shows the view is drawn with each choice of it: the whole page would take too long. */
export const ChosenLens = createContext<{
  lens: ReportLens;
  setLens: (lens: ReportLens) => void;
}>({ lens: 'overview', setLens: () => {} });

/** Chooses the view of the reports. */
export function LensTabs() {
  const { lens, setLens } = use(ChosenLens);
  return <AcademicTabs options={LENSES} value={lens} onChange={setLens} label="Report View" />;
}
