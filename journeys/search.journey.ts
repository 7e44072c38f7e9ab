import { blockRecords, expect, open, test } from './fixtures';
import { button, tapFilter, tapTwice, useKeys } from './pressing';

for (const [way, press] of Object.entries({ touch: tapFilter, keys: useKeys })) {
  test(`a learner is found by half a name, by ${way}, and the search is there on the way back`, async ({
    teacherPage: page,
    network,
  }) => {
    await open(page, '/search');
    await network.cut();
    await page.reload();
    const field = page.getByRole('textbox', { name: 'Search Your Workspace' });
    const result = (name: string | RegExp) => page.getByRole('button', { name });
    const group = (name: string) => page.getByRole('tab', { name });
    await expect(page.getByText('Find the record you need')).toBeVisible();

    await field.fill('ysabel catacu');
    await expect(page.getByText(/^\d results? · Andrea/)).toBeVisible();
    await press(group('Students'));
    await press(result(/^Ysabel .*Catacutan\. .*LRN 108467190765$/));
    await expect(page.getByText('Student Details').first()).toBeVisible();
    await page.goBack();
    await expect(field).toHaveValue('ysabel catacu');
    await expect(group('Students')).toHaveAttribute('aria-selected', 'true');

    await field.fill('1084-6719 0765');
    await expect(page.getByText('1 result · Andrea')).toBeVisible();
    await press(group('Classes'));
    await expect(page.getByText('No matching classes')).toBeVisible();
    await press(button(page, 'Search All'));
    await expect(result(/LRN 108467190765$/)).toBeVisible();

    await field.fill('g8');
    for (const found of ['Students', 'Classes', 'Assessments', 'At-Risk Flags']) {
      await press(group(found));
      await expect(page.getByRole('heading', { name: found })).toBeVisible();
      await expect(result(/Grade 8/).first()).toBeVisible();
    }
    await field.fill('');
    await press(button(page, 'Search again for ysabel catacu'));
    await expect(field).toHaveValue('ysabel catacu');
    await expect(group('Students')).toHaveAttribute('aria-selected', 'true');
    await field.fill('');
    await press(button(page, 'Clear all recent searches'));
    await press(button(page, 'Clear All'));
    await expect(page.getByText('Find the record you need')).toBeVisible();
  });
}

test('a hurried hand removes one recent search, not the next one too', async ({
  teacherPage: page,
}) => {
  await open(page, '/search');
  const field = page.getByRole('textbox', { name: 'Search Your Workspace' });
  await expect(page.getByText('Find the record you need')).toBeVisible();
  for (const query of ['abad', 'reyes', 'cruz']) {
    await field.fill(query);
    await field.press('Enter');
    await field.fill('');
  }
  const remove = button(page, /^Remove recent search/);
  await expect(remove).toHaveCount(3);
  await tapTwice(remove.first());
  await page.waitForTimeout(500);
  await expect(remove).toHaveCount(2);
});

test('starred classes and learners are kept at hand until their star is taken away', async ({
  teacherPage: page,
  network,
}) => {
  for (const schoolClass of [/^Mathematics, Grade 8/, /^Science, Grade 8/]) {
    await open(page, '/classes');
    await button(page, schoolClass).tap();
    await button(page, /^Add .* To Starred/).tap();
  }
  for (const learner of ['ysabel catacutan', 'aquino']) {
    await open(page, '/search');
    await page.getByRole('textbox', { name: 'Search Your Workspace' }).fill(learner);
    await button(page, /LRN \d+$/)
      .first()
      .tap();
    await button(page, /^Add .* To Starred/).tap();
  }
  await open(page, '/starred');
  await button(page, /^Open Mathematics/).tap();
  await button(page, 'Class Actions').tap();
  await button(page, 'Archive Class').tap();
  await button(page, 'Archive Class').tap();
  await expect(page.getByText('Class archived on this device.')).toBeVisible();

  await network.cut();
  await page.reload();
  await open(page, '/starred');
  // The star given last comes first.
  await expect(button(page, /^Open /)).toHaveText([/^Science/, /^Aquino/, /^Catacutan/]);
  await expect(page.getByText(/^1 shortcut is hidden because/)).toBeVisible();
  await button(page, 'Open Science, Grade 8 – Sampaguita').tap();
  await expect(button(page, 'Record for this class')).toBeVisible();
  await page.goBack();
  await button(page, 'Remove Science From Starred').tap();
  await button(page, 'Remove').tap();
  await expect(page.getByText('Science removed from Starred.')).toBeVisible();
  for (const learner of [/^Remove Aquino.* From/, /^Remove Catacutan.* From/]) {
    await button(page, learner).tap();
    await button(page, 'Remove').tap();
    await expect(button(page, learner)).toBeHidden();
  }
  await expect(page.getByText('Nothing starred yet')).toBeVisible();
});

test('hidden numbers stay hidden in what they find, and another workspace has its own searches', async ({
  teacherPage: page,
}) => {
  await page.evaluate(() => localStorage.setItem('elom.lrn-hidden', '1'));
  await page.reload();
  const field = page.getByRole('textbox', { name: 'Search Your Workspace' });
  const again = page.getByRole('button', { name: /^Search again for/ });
  await open(page, '/search');
  await field.fill('1084-6719 0765');
  await expect(button(page, /^Ysabel .*LRN •/)).toBeVisible();
  await field.press('Enter');
  // Too long, or without a letter: found nowhere, and not remembered.
  for (const odd of ['x'.repeat(200), '–'.repeat(200)]) {
    await field.fill(odd);
    await field.press('Enter');
  }
  await field.fill('');
  await expect(again).toHaveText('1084-6719 0765');

  await open(page, '/');
  await button(page, 'Open Menu').tap();
  await button(page, /Switch Workspace$/).tap();
  await page.getByRole('radio', { name: /^San Roque/ }).tap();
  await expect(page.getByText(/^Values Education/).first()).toBeVisible();
  await open(page, '/search');
  await expect(page.getByText('Find the record you need')).toBeVisible();
  await expect(again).toHaveCount(0);
  await field.fill('1084-6719 0765');
  await expect(page.getByText('No matching records')).toBeVisible();
});

test('records that can’t be read are said to be so on the page itself, and tried again', async ({
  teacherPage: page,
  network,
}) => {
  // No sync must have other screens read again meanwhile.
  await network.cut();
  await page.waitForTimeout(2000);
  for (const [address, failure, mended] of [
    ['/search', 'Search couldn’t load', 'Find the record you need'],
    ['/starred', "Couldn't load Starred", 'Nothing starred yet'],
  ] as const) {
    const free = await blockRecords(page);
    await open(page, address);
    await button(page, 'Try Again').tap();
    await expect(page.getByText(failure)).toBeVisible();
    await free();
    await button(page, 'Try Again').tap();
    await expect(page.getByText(mended)).toBeVisible();
  }
});
