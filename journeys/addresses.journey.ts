import { readdirSync } from 'node:fs';
import type { Page } from '@playwright/test';
import type { useRouter } from 'expo-router';
import { expect, open, openAbove, test } from './fixtures';
import { classAddress, readServer } from './serverRecords';

// Some sixty screens, one after another.
test.setTimeout(180_000);

/** The heading at each address. */
const ALWAYS = {
  '/auth-callback': 'Link not accepted',
  '/reset-password': 'Link not accepted',
  '/sync-account': 'Sign in again',
};
const SIGNED_OUT = {
  '/': 'Keep every class on track.',
  '/accounts': 'Accounts on This Phone',
  '/check-email': 'Confirm Your Email',
  '/forgot-password': 'Reset Your Password',
  '/sign-in': 'Welcome back, Teacher!',
  '/sign-up': 'Welcome to ELOM! Create an Account',
};
/** Where those are led who have no account to set up. */
const SET_UP = { '/creating': '/sign-up?resume=1', '/permissions': '/' };
const SIGNED_IN = {
  '/': 'Class Performance',
  '/archive': 'Archive',
  '/classes': /^My Classes/,
  '/classes/[classId]': 'Mathematics',
  '/classes/[classId]/attendance': 'Take Attendance',
  '/classes/[classId]/attendance-overview': 'Attendance Overview',
  '/classes/[classId]/edit': 'Edit Class',
  '/classes/[classId]/grades': 'Mathematics',
  '/classes/[classId]/items/[itemId]': 'Assessment Unavailable',
  '/classes/[classId]/items/edit': 'Edit Assessment',
  '/classes/[classId]/items/new': 'Add Assessment',
  '/classes/[classId]/students/edit': 'Edit Student',
  '/classes/[classId]/students/manage': 'Manage Enrollments',
  '/classes/[classId]/students/new': 'Add Student',
  '/classes/archived': 'Archived Classes',
  '/classes/new': 'Add Class',
  '/classes/schedule': 'Schedule',
  '/devices': 'Logged In Devices',
  '/email-address': 'Email address',
  '/feedback': 'Feedback',
  '/join-school': 'Join a School',
  '/login-security': 'Login and Security',
  '/messages': 'Message Tracking',
  '/messages/send': 'Send Report',
  '/notifications': 'Notifications',
  '/notifications/[noticeId]': 'Notification',
  '/profile': 'Profile',
  '/reports': 'Reports',
  '/reports/at-risk': 'At-Risk Monitoring',
  '/search': 'Find the record you need',
  '/set-password': 'Change Password',
  '/settings': 'Settings',
  '/starred': 'Starred',
  '/students': 'Students',
  '/students/[studentId]': 'Student Details',
  '/students/contacts': 'Contacts',
  '/sync': 'Sync',
  '/sync-review': 'Review saved changes',
  '/thresholds': 'Academic Thresholds',
};

/** Where old addresses lead to. */
const MOVED = {
  '/activities': '/notifications?filter=all',
  '/activities?filter=messages': '/notifications?filter=deliveries',
  '/activities/notifications': '/notifications?filter=all',
  '/activities/notifications?filter=unread': '/notifications?filter=unread',
  '/activities/messages': '/messages',
  '/activities/messages?filter=unread': '/messages',
  '/activities/notice/[noticeId]': '/notifications/[noticeId]',
  '/reports/communications': '/messages',
  '/reports/communications?tab=alerts&flagId=f1': '/messages/send?mode=alert&flagId=f1',
  '/reports/communications?tab=reports&flagId=': '/messages/send?mode=report',
  '/reports/communications?deliveryId=d1': '/messages?deliveryId=d1',
  '/reports/send-message': '/messages/send?mode=report',
  '/reports/send-message?mode=ALERT': '/messages/send?mode=report',
  '/reports/send-message?mode=alert&flagId=f1': '/messages/send?mode=alert&flagId=f1',
  '/nowhere/at/all': '/',
};

/** The addresses of the route files. */
const hosted = () =>
  readdirSync('routes', { recursive: true, encoding: 'utf8' })
    .filter((file) => /^[^+]*\.tsx$/.test(file) && !file.endsWith('_layout.tsx'))
    .map((file) => `/${file.replace(/\([a-z]+\)\/|(\/?index)?\.tsx$/g, '')}`);

function placeOf(page: Page): string {
  const { pathname, search } = new URL(page.url());
  return decodeURIComponent(pathname + search);
}

const expectPlace = (page: Page, address: string) =>
  expect.poll(() => placeOf(page), { message: address, intervals: [50] }).toBe(address);

async function expectScreen(page: Page, address: string, heading: string | RegExp) {
  await expectPlace(page, address);
  const titles = page.getByRole('heading', { name: heading, exact: true });
  await titles.filter({ visible: true }).first().waitFor();
  const title = page.getByRole('heading', { level: 1 }).filter({ visible: true });
  await expect(title, `the one title of ${address}`).toHaveCount(1);
}

test('every address of a signed-in teacher opens its screen', async ({
  teacherPage: page,
  backend,
}) => {
  const known = Object.keys({ ...ALWAYS, ...SIGNED_OUT, ...SET_UP, ...SIGNED_IN, ...MOVED });
  expect(known).toEqual(expect.arrayContaining(hosted()));

  const mathematics = await classAddress(backend.url, 'Mathematics');
  const [learner] = await readServer(backend.url, 'students');
  for (const [pattern, heading] of Object.entries({ ...ALWAYS, ...SIGNED_IN })) {
    const address = pattern
      .replace('/classes/[classId]', mathematics)
      .replace('[studentId]', String(learner?.id));
    await open(page, address);
    await expectScreen(page, address, heading);
  }
  for (const [address, target] of Object.entries(MOVED)) {
    await open(page, address);
    await expectPlace(page, target);
  }

  // What a link says may be out of date or nonsense.
  const register = `${mathematics}/attendance?date=tomorrow`;
  const unknown = {
    '/classes/gone': 'Class Not Found',
    '/classes/gone/attendance?date=tomorrow': 'Class Not Found',
    '/students?search=a&search=b': 'Students',
    '/settings?section=elsewhere': 'About ELOM',
    [register]: 'Take Attendance',
  };
  for (const [address, heading] of Object.entries(unknown)) {
    await open(page, address);
    await expectScreen(page, address, heading);
  }
  await page.reload();
  await expectScreen(page, register, 'Take Attendance');
});

test('the way back from a class that is gone ends on the tab that was left', async ({
  teacherPage: page,
}) => {
  const canDismiss = () =>
    page.evaluate(() => (elomTest.router as ReturnType<typeof useRouter>).canDismiss());
  for (const button of ['Open My Classes', 'Go Back']) {
    const address = button === 'Go Back' ? '/classes/gone/attendance' : '/classes/gone';
    await openAbove(page, address);
    await page.getByRole('button', { name: button }).filter({ visible: true }).last().tap();
    await expectScreen(page, '/classes', /^My Classes/);
    expect(await canDismiss()).toBe(false);
  }
});

test('every address of the signed-out area opens its screen', async ({ page }) => {
  // A signed-in teacher's link leads to the welcome.
  await page.goto('/classes/gone/grades');
  await expectScreen(page, '/', SIGNED_OUT['/']);
  for (const [address, heading] of Object.entries({ ...SIGNED_OUT, ...ALWAYS })) {
    await open(page, address);
    await expectScreen(page, address, heading);
  }
  for (const [address, target] of Object.entries(SET_UP)) {
    await open(page, address);
    await expectPlace(page, target);
  }
  await page.goto('/sign-in?email=a&email=b');
  await expectScreen(page, '/sign-in?email=a&email=b', SIGNED_OUT['/sign-in']);
});
