import type { Locator, Page } from '@playwright/test';
import { expect, open, test } from './fixtures';
import { button, tapSpotTwice, tapTwice } from './pressing';
import { classAddress, readServer } from './serverRecords';

test.setTimeout(180_000);

declare global {
  interface Window {
    /** What else was pressed than the first thing, since the last call. */
    otherPresses: () => string[];
  }
}

const noteOtherPresses = (page: Page) =>
  page.evaluate(() => {
    const controls = 'button, a, input, textarea, [role]:is([tabindex="0"])';
    let first: Element | null = null;
    let firstAt = 0;
    let others: string[] = [];
    window.otherPresses = () => {
      const noted = others;
      first = null;
      others = [];
      return noted;
    };
    function note({ target, timeStamp }: MouseEvent) {
      const pressed = (target as Element).closest(controls);
      const name = pressed?.getAttribute('aria-label') ?? pressed?.tagName;
      // The menu's scrim lies over the page until the menu has gone.
      if (!name || name === 'Close Menu') return;
      if (!first) firstAt = timeStamp;
      first ??= pressed;
      // A busy machine may tap so late that the teacher has seen what is there.
      if (pressed !== first && timeStamp - firstAt < 300) others.push(name);
    }
    document.addEventListener('click', note, true);
  });

/** Taps twice, so far apart, and sees that nothing which came up there was pressed. */
function makeHurriedHand(page: Page, apartMs: number) {
  async function act(tapping: () => Promise<void>, spot: string) {
    await page.evaluate(() => window.otherPresses());
    await tapping();
    // By then all has come to rest, and a deliberate tap counts again.
    await page.waitForTimeout(700);
    expect.soft(await page.evaluate(() => window.otherPresses()), spot).toEqual([]);
  }
  return {
    tap: (target: Locator) => act(() => tapTwice(target, apartMs), `${target}`),
    tapSpot: (x: number, y: number) =>
      act(() => tapSpotTwice(page, x, y, apartMs), `at ${x}, ${y}`),
  };
}

const pathOf = (page: Page) => new URL(page.url()).pathname;

for (const apartMs of [60, 150, 250]) {
  test(`two taps ${apartMs} ms apart press nothing that has come up beneath the finger`, async ({
    teacherPage: page,
    backend,
  }) => {
    const mathematics = await classAddress(backend.url, 'Mathematics');
    await noteOtherPresses(page);
    const { tap, tapSpot } = makeHurriedHand(page, apartMs);

    await tap(button(page, 'Open Menu'));
    await expect(button(page, 'Reports')).toBeVisible();
    await tapSpot(180, 200);
    await expect(button(page, 'Reports')).toBeHidden();
    await tap(page.getByRole('tab', { name: 'Classes', exact: true }));
    await tap(button(page, 'Open Menu'));
    await tap(button(page, 'Classes'));
    expect(pathOf(page)).toBe('/classes');
    await tap(button(page, 'Sort'));
    await tap(page.getByRole('radio', { name: 'Descending (Z to A)' }));
    await expect(button(page, 'Close Sort')).toBeHidden();
    expect(pathOf(page)).toBe('/classes');
    await tap(page.getByRole('button', { name: /^Mathematics/ }).first());
    expect(pathOf(page)).toBe(mathematics);

    await tap(button(page, 'Class Actions'));
    await expect(button(page, 'Manage Enrollments')).toBeVisible();
    await tapSpot(100, 300);
    await expect(button(page, 'Manage Enrollments')).toBeHidden();
    await tap(button(page, /flagged\. Show them in the list$/));
    await expect(page.getByText('1 of 37 shown')).toBeVisible();
    expect(pathOf(page)).toBe(mathematics);
    await tap(button(page, 'Record for this class'));
    await tap(button(page, 'Take Attendance'));

    await tap(page.getByRole('tab', { name: 'Class List' }));
    await tap(button(page, /^Choose attendance date/));
    await tap(button(page, /September 14/));
    const marked = (count: number) =>
      expect(page.getByText(`${count} of 37 marked`).last()).toBeVisible();
    await marked(37);
    await expect(button(page, 'Save Attendance')).toBeHidden();
    await tap(button(page, 'Later Day'));
    await marked(0);

    // The last row in sight, where the button comes up that saves.
    const low = page.getByRole('radio', { name: /^Mark .* Late$/ }).nth(2);
    await low.evaluate((mark) => mark.scrollIntoView({ block: 'end' }));
    await tap(low);
    await expect(button(page, 'Save Attendance')).toBeVisible();
    await expect(button(page, 'Save Anyway')).toBeHidden();
    await tap(page.getByRole('radio', { name: /^Unmarked/ }));
    await tap(page.getByRole('radio', { name: /^Mark .* Absent$/ }).first());
    await marked(2);
    await tap(page.getByRole('radio', { name: /^Absent/ }));
    await tap(button(page, /^Add a note for/).first());
    await tap(button(page, 'Done'));
    await tap(button(page, 'Back To Class'));
    await tap(button(page, 'Stay'));
    await marked(2);
    await tap(button(page, 'Back To Class'));
    await tap(button(page, 'Leave'));
    expect(pathOf(page)).toBe(mathematics);

    await tap(button(page, 'Edit Class'));
    await page.getByLabel('Room or Location, optional').fill('Gym');
    await tap(button(page, /^Start Time/));
    await expect(button(page, 'Cancel Start Time')).toBeVisible();
    await tap(button(page, 'Done'));
    await expect(button(page, 'Start Time, required, 7:30 AM')).toBeVisible();
    await tap(button(page, 'Back To Class'));
    await tap(button(page, 'Keep Editing'));
    expect(pathOf(page)).toBe(`${mathematics}/edit`);
    await tap(button(page, 'Back To Class'));
    await tap(button(page, 'Discard Changes'));
    expect(pathOf(page)).toBe(mathematics);

    // More rows take the button's place, and the list leaps up to the field.
    await open(page, '/');
    await tap(button(page, /^View All/));
    await expect(button(page, 'Show Less')).toBeVisible();
    await open(page, `${mathematics}/grades`);
    await tap(page.getByLabel('Search assessments'));
    await expect(page.getByLabel('Search assessments')).toBeFocused();
    expect(pathOf(page)).toBe(`${mathematics}/grades`);

    // The chosen chip moves to the middle for a while, and the next one beneath the finger.
    await open(page, '/notifications');
    const deliveries = page.getByRole('radio', { name: /^Deliveries/ });
    await page.waitForTimeout(500);
    await tapTwice(deliveries, apartMs + 150);
    await page.waitForTimeout(700);
    await expect(deliveries).toBeChecked();

    // The toast comes up over the star.
    const [enrolment] = await readServer(backend.url, 'enrollments');
    await open(page, `/students/${enrolment?.student_id}`);
    await tap(button(page, / To Starred$/).last());
    await expect(page.getByText(/ added to Starred\.$/)).toBeVisible();

    // The button leaves the field beneath the finger, which opens the wheels.
    await open(page, `${mathematics}/items/new`);
    await page.waitForTimeout(500);
    await tapTwice(button(page, 'Remove Assessment Date'), apartMs);
    await page.waitForTimeout(700);
    await expect(button(page, /^Assessment Date, optional, not set/)).toBeVisible();
    await expect(button(page, 'Cancel Assessment Date')).toBeHidden();
  });
}
