/*
 * Lists the kinds of account notice and validates the title and body of an announcement.
 */
import { z } from 'zod';
import { longest } from '../lengths';

/** What the server can tell a teacher about their account. */
export const ACCOUNT_NOTICE_KINDS = [
  'sign_in',
  'password_changed',
  'password_set',
  'email_changed',
  'school_joined',
  'school_left',
  'join_rejected',
  'announcement',
] as const;

export type AccountNoticeKind = (typeof ACCOUNT_NOTICE_KINDS)[number];

/**
 * Compares whole values strictly, so 'Sign_in' and inherited names such as 'toString' are refused.
 */
export function isAccountNoticeKind(value: unknown): value is AccountNoticeKind {
  return ACCOUNT_NOTICE_KINDS.some((kind) => kind === value);
}

export const ANNOUNCEMENT_TITLE_MAX = 120;
export const ANNOUNCEMENT_BODY_MAX = 500;

/**
 * Trimming runs before the length checks: text of spaces alone fails as empty, and spaces around
 * the text don't use up the maximum.
 */
export const announcementSchema = z.object({
  title: z
    .string()
    .trim()
    .min(1, 'Give the announcement a title.')
    .check(longest(ANNOUNCEMENT_TITLE_MAX, 'A title has at most 120 characters.')),
  body: z
    .string()
    .trim()
    .min(1, 'Write the announcement.')
    .check(longest(ANNOUNCEMENT_BODY_MAX, 'An announcement has at most 500 characters.')),
});

export type Announcement = z.infer<typeof announcementSchema>;
