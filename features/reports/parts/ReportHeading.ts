import { AcademicHeading } from '@/screenkit/cards/academicParts';

/** Heads a section of a report. */
export const ReportHeading = AcademicHeading;
