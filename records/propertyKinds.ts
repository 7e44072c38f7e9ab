import { isObject, parseJson } from '@/domain/parseJson';
import type { ColumnContent, PropertyKind } from '@/platform/database/record';

const toDate = (stored: ColumnContent) => (stored === null ? null : new Date(Number(stored)));

/** A column of epoch milliseconds, shown as a point in time. */
export const time: PropertyKind<Date, true> = {
  read: toDate as (stored: ColumnContent) => Date,
  write: (value: Date | null) => value?.getTime() ?? null,
  isWritable: true,
};

/** A time that only the server sets. */
export const readOnlyTime: PropertyKind<Date, false> = { ...time, isWritable: false };

/** A text that is stored without white space at its ends. */
export const trimmedText: PropertyKind<string, true> = {
  read: (stored) => stored as string,
  write: (value: string | null) => value?.trim() ?? null,
  isWritable: true,
};

export type Details = { [key: string]: unknown };

/** JSON objects pass; anything else becomes an empty one. */
export const sanitizeDetails = (value: unknown): Details => (isObject(value) ? value : {});

/** A JSON object. Stored text that holds something else reads as an empty one. */
export const jsonObject: PropertyKind<Details, true> = {
  read: (stored) => sanitizeDetails(parseJson(String(stored))),
  write: (value) => JSON.stringify(sanitizeDetails(value)),
  isWritable: true,
};

/** The columns that hold a point in time, in every table that has them. */
export const TIMES = {
  created_at: time,
  updated_at: time,
  deleted_at: time,
  joined_at: time,
  deactivated_at: time,
  flagged_at: time,
  resolved_at: time,
  consent_given_at: time,
  opted_out_at: time,
} as const;
