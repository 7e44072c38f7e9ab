import { addScience } from './addScience';
import { expect, open, test } from './fixtures';
import { button, tap, useKeys } from './pressing';

test.describe('a new teacher', () => {
  test.use({ seed: 'new' });

  for (const [way, press] of Object.entries({ touch: tap, keys: useKeys })) {
    test(`adds a first class by ${way}, and not a second time`, async ({ teacherPage: page }) => {
      await open(page, '/classes/new');
      await addScience(page, press);
      await expect(page.getByLabel('Class preview. Science. Grade 8 – Sampaguita.')).toBeVisible();
      await press(button(page, 'Create Class'));
      await expect(page.getByText('Class created')).toBeVisible();
      await page.waitForURL(/\/classes\/[0-9a-f-]{36}$/);

      await open(page, '/classes/new');
      await press(button(page, 'Science'));
      await press(button(page, 'Continue'));
      await press(page.getByRole('radio', { name: 'Grade 8' }));
      await page.getByLabel('Section, required').fill(' sampaguita');
      await press(button(page, 'Continue'));
      // The subject exists by now and brings its weights along.
      await expect(page.getByText('This subject already has these weights.')).toBeVisible();
      await press(button(page, 'Continue'));
      await press(button(page, 'Mon–Fri'));
      for (const time of [/^Start Time, required/, /^End Time, required/]) {
        await press(button(page, time));
        await press(button(page, 'Done'));
      }
      await press(button(page, 'Continue'));
      await press(button(page, 'Create Class'));
      await expect(page.getByText('You already teach this subject to this section')).toBeVisible();
      await press(button(page, 'Try Again'));
      await expect(button(page, 'Create Class')).toBeEnabled();
    });
  }

  test.describe('with large type on a small phone', () => {
    test.use({ viewport: { width: 360, height: 640 } });

    test('sees what is missing', async ({ teacherPage: page }) => {
      const goOn = button(page, 'Continue');
      const bottomOf = async (message: string) => {
        const box = await page.getByText(message).boundingBox();
        return box && box.y + box.height;
      };

      await page.evaluate(() => localStorage.setItem('elom.dev.font-scale', '1.4'));
      await page.goto('/classes/new');
      await button(page, 'Science').tap();
      await goOn.tap();
      await page.getByLabel('Section, required').fill('Rizal');
      await page.getByText('Who are the learners?').scrollIntoViewIfNeeded();
      const footerTop = (await goOn.boundingBox())?.y ?? 0;
      await goOn.tap();
      await expect.poll(() => bottomOf('Choose a grade level.')).toBeLessThan(footerTop);
      await page.getByRole('radio', { name: 'Grade 8' }).tap();
      await goOn.tap();
      await page.getByText('How is it graded?').waitFor();
      await goOn.tap();
      await expect.poll(() => bottomOf('Choose the grade weights')).toBeLessThan(footerTop);
    });
  });

  test('keeps a class that was added without a connection, and sends it later', async ({
    teacherPage: page,
    backend,
    network,
  }) => {
    await open(page, '/classes/new');
    await expect(button(page, 'Continue')).toBeVisible();
    await network.cut();
    await addScience(page, tap);
    await button(page, 'Create Class').tap();
    await page.waitForURL(/\/classes\/[0-9a-f-]{36}$/);
    const classId = page.url().split('/').pop();

    await page.goto(`/classes/${classId}/edit`);
    await expect(page.getByText('Science')).toBeVisible();
    await network.restore();
    const sent = () => backend.control.requests({ path: '/functions/v1/sync-push' });
    // A run that began while the connection came back is tried again in its own time.
    await expect.poll(() => JSON.stringify(sent()), { timeout: 60_000 }).toContain(classId);
  });
});

test('a class in a joined school is picked from its structure and opens there', async ({
  teacherPage: page,
}) => {
  await open(page, '/classes/new');
  await page.getByRole('radio', { name: /^Filipino/ }).tap();
  await button(page, 'Continue').tap();
  await page.getByRole('radio', { name: 'Grade 10' }).tap();
  await page.getByRole('radio', { name: 'Luna' }).tap();
  await button(page, 'Continue').tap();
  await expect(page.getByText('Set by your school for this subject.')).toBeVisible();
  await button(page, 'Continue').tap();
  await button(page, 'Tue, Thu').tap();
  for (const time of [/^Start Time, required/, /^End Time, required/]) {
    await button(page, time).tap();
    await button(page, 'Done').tap();
  }
  // The second tap of a hurried hand doesn't create what nobody has reviewed.
  await button(page, 'Continue').dblclick();
  await expect(page.getByText('Ready to create')).toBeVisible();
  await button(page, 'Create Class').tap();
  await page.waitForURL(/\/classes\/[0-9a-f-]{36}$/);
  // Its page opens, although the teacher began in their own workspace, and they are told.
  await expect(page.getByText(/High School is open now$/)).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Filipino' }).first()).toBeVisible();
  await expect(page.getByText('Class Not Found')).toBeHidden();
});

test('a teacher goes back, changes the school and starts over by keys', async ({
  teacherPage: page,
}) => {
  const link = (name: string) => page.getByRole('link', { name });
  const illustrations = page.getByRole('heading', { name: 'Quarter system' });

  await open(page, '/classes');
  await useKeys(button(page, 'Add Class'));
  await useKeys(page.getByRole('radio', { name: /^Filipino/ }));
  await useKeys(button(page, 'Continue'));
  await expect(page.getByText('Who are the learners?')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.getByText('What will you teach?')).toBeVisible();

  await useKeys(button(page, /^School/));
  await useKeys(page.getByRole('radio', { name: /Workspace/ }));
  await page.getByLabel('Subject Name, required').fill('Robotics');
  await useKeys(button(page, 'Continue'));
  await useKeys(page.getByRole('radio', { name: 'Grade 11' }));
  await page.getByLabel('Section, required').fill('Rizal');
  await useKeys(button(page, 'Continue'));
  await useKeys(link('Change'));
  await useKeys(page.getByRole('radio', { name: /^SHS Research/ }));
  await expect(illustrations).toBeHidden();
  await useKeys(link('Change'));
  await useKeys(link('Use Default Illustration'));
  await expect(illustrations).toBeHidden();

  await useKeys(button(page, 'Previous Step'));
  await page.goBack();
  await useKeys(button(page, 'Keep Editing'));
  await useKeys(button(page, 'Previous Step'));
  await useKeys(button(page, 'Back To Classes'));
  await useKeys(button(page, 'Keep Editing'));
  await useKeys(button(page, 'More Actions'));
  await useKeys(button(page, 'Start Over'));
  await expect(page.getByRole('radio', { name: /^Filipino/ })).not.toBeChecked();
  // Nothing is left to lose.
  await useKeys(button(page, 'Back To Classes'));
  await expect(page).toHaveURL(/\/classes$/);
});
