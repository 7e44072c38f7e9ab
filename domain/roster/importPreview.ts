/*
 * Turns the rows of a parsed roster file into a preview of its import. Each row is cut into named
 * cells by the column map, then read as a learner or as a message saying what is wrong. Learners
 * are sorted by LRN against the rows before them and the roll, so the order of the rows matters.
 * The payload schema sets its own limits on the learners that are sent.
 */
import { z } from 'zod';
import { type StudentRecord, studentSchema } from '@/domain/people/learner';
import { parseImportDate, parseImportSex } from '@/domain/roster/importCells';
import {
  type ColumnMap,
  IMPORT_FIELD_LABELS,
  IMPORT_FIELDS,
  type ImportField,
} from '@/domain/roster/importFields';

export const MAX_IMPORT_ROWS = 1000;

export const importPayloadSchema = z.object({
  students: z.array(studentSchema).min(1).max(MAX_IMPORT_ROWS),
});

/** A row that an import would not add, with the reason. */
export type ImportIssue = { line: number; name: string; lrn: string; message: string };

/**
 * Each row after the header lands in exactly one list, and the lists keep the order of the file.
 */
export type ImportPreview = {
  valid: (StudentRecord & { line: number })[];
  existing: ImportIssue[];
  repeated: ImportIssue[];
  errors: ImportIssue[];
};

type Roster = {
  rows: readonly (readonly string[])[];
  map: ColumnMap;
  /** The LRNs on the roll, digits only. */
  existingLrns: ReadonlySet<string>;
  hasHeader?: boolean;
};

/** Sorts the rows of a file into what an import would add and what it would leave out. */
export function buildImportPreview({
  rows,
  map,
  existingLrns,
  hasHeader = true,
}: Roster): ImportPreview {
  const preview: ImportPreview = { valid: [], existing: [], repeated: [], errors: [] };
  const seen = new Set<string>();

  for (const [index, row] of rows.entries()) {
    if (hasHeader && index === 0) {
      continue;
    }
    // Counts rows from 1, header included. Blank rows that were dropped earlier aren't counted.
    const line = index + 1;
    const cells = readCells(row, map);
    const learner = readLearner(cells);
    // A string is the problem, not a learner. Such a row is left before its LRN is marked as seen,
    // so a later correct row with the same LRN can still be added.
    if (typeof learner === 'string') {
      preview.errors.push({ line, name: nameOf(cells), lrn: cells.lrn, message: learner });
      continue;
    }

    const { lrn } = learner;
    // Tested before the roll: the second row with an LRN is a repeat even if the first was already
    // on the roll. The LRN is the parsed one, not the cell's text.
    if (seen.has(lrn)) {
      const message = 'The same LRN appears earlier in this file. The first row wins.';
      preview.repeated.push({ line, name: nameOf(cells), lrn, message });
    } else if (existingLrns.has(lrn)) {
      const message = 'Already on this roll. Nothing about the existing record changes.';
      preview.existing.push({ line, name: nameOf(cells), lrn, message });
    } else {
      // Added in place: copying the records costs a third of the time of a large file.
      preview.valid.push(Object.assign(learner, { line }));
    }
    seen.add(lrn);
  }
  return preview;
}

function readCells(row: readonly string[], map: ColumnMap): Record<ImportField, string> {
  return {
    lrn: cellAt(row, map.lrn),
    lastName: cellAt(row, map.lastName),
    firstName: cellAt(row, map.firstName),
    middleName: cellAt(row, map.middleName),
    suffix: cellAt(row, map.suffix),
    sex: cellAt(row, map.sex),
    birthdate: cellAt(row, map.birthdate),
  };
}

/**
 * A field without a column falls back to index -1, which no array element has, and so reads as
 * blank, as does a cell beyond the end of a short row.
 */
function cellAt(row: readonly string[], column = -1): string {
  return row[column]?.trim() ?? '';
}

function nameOf({ lastName, firstName }: Record<ImportField, string>): string {
  return [lastName, firstName].filter(Boolean).join(', ') || '(no name)';
}

/** The learner of a row, or what is wrong with it. */
function readLearner(cells: Record<ImportField, string>): StudentRecord | string {
  const sex = parseImportSex(cells.sex);
  if (sex === null) {
    return `Sex reads "${cells.sex}". Use M or F, or leave it blank.`;
  }
  const birthdate = parseImportDate(cells.birthdate);
  if (birthdate === null) {
    return `Birthdate reads "${cells.birthdate}". Use YYYY-MM-DD, or MM/DD/YYYY with a four-digit year.`;
  }
  // The parsed sex and birthdate must come after the spread to replace the raw cells. A blank sex
  // becomes undefined, while a blank birthdate is passed on as it is.
  const result = studentSchema.safeParse({ ...cells, sex: sex || undefined, birthdate });
  return result.success ? result.data : firstProblem(result.error);
}

/**
 * Reports the first issue alone, however many the schema found.
 */
function firstProblem({ issues: [problem] }: z.ZodError): string {
  if (!problem?.message) {
    return 'This row could not be read.';
  }
  // The label is added only if the issue's path begins with an import field; otherwise the message
  // stands by itself.
  const field = IMPORT_FIELDS.find((name) => name === problem.path[0]);
  return field ? `${IMPORT_FIELD_LABELS[field]}: ${problem.message}` : problem.message;
}
