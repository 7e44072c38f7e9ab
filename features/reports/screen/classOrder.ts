/*
 * Sorts the classes for the chosen view. Each order falls back to subject and then section where
 * its main figure is equal.
 */
import { compareTexts } from '@/records/compareTexts';
import type { ReportLens } from '../parts/reportScope';
import type { ReportClassRow } from '../summary/reportSummary';

type Compare = (a: ReportClassRow, b: ReportClassRow) => number;

const byName: Compare = (a, b) =>
  compareTexts(a.subjectName, b.subjectName) || compareTexts(a.sectionLabel, b.sectionLabel);

/**
 * A rate goes up to 100, so 101 puts classes without marks after all the others.
 */
const rate = ({ attendanceRate }: ReportClassRow) => attendanceRate ?? 101;
const missingGrades = ({ studentCount, graded }: ReportClassRow) => studentCount - graded;

/** What needs the teacher comes first: low attendance, or missing grades. */
const ORDER: Record<ReportLens, Compare> = {
  overview: byName,
  attendance: (a, b) => rate(a) - rate(b) || byName(a, b),
  grades: (a, b) => missingGrades(b) - missingGrades(a) || byName(a, b),
};

/**
 * Sorts a copy, because sort changes its array and the given one is readonly.
 */
export const inOrder = (classes: readonly ReportClassRow[], lens: ReportLens) =>
  [...classes].sort(ORDER[lens]);
