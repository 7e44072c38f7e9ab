/*
 * Checks which notice kinds are recognised and which problems an announcement reports.
 */
import { announcementSchema, isAccountNoticeKind } from '@/domain/messages/accountNotices';
import { problemsOf } from '@/domain/testing/problemsOf';

test.each([
  ['sign_in', true],
  ['Sign_in', false],
  ['toString', false],
  [null, false],
])('%p is a notice that the app knows: %p', (kind, known) => {
  expect(isAccountNoticeKind(kind)).toBe(known);
});

// Exactly 500 characters still pass, while 121 and 501 are one too many. A lone space counts as
// empty, because the text is trimmed first.
test.each([
  [' Enrolment ', 'x'.repeat(500), []],
  [' ', ' ', ['title: Give the announcement a title.', 'body: Write the announcement.']],
  [
    'x'.repeat(121),
    'x'.repeat(501),
    [
      'title: A title has at most 120 characters.',
      'body: An announcement has at most 500 characters.',
    ],
  ],
])('announcement %#', (title, body, problems) => {
  expect(problemsOf(announcementSchema, { title, body })).toEqual(problems);
});
