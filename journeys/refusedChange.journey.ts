import { push } from '@/devserver/testing/syncCalls';
import { makeTeacherClient } from '@/devserver/testing/testClient';
import { expect, open, test } from './fixtures';
import { button, tap, useKeys } from './pressing';
import { classAddress, readServer } from './serverRecords';

test.setTimeout(240_000);

const LRN = '136728999001';

for (const [way, press] of Object.entries({ touch: tap, keys: useKeys })) {
  test(`a learner whom the server refuses is corrected by ${way} and arrives`, async ({
    teacherPage: page,
    backend,
    network,
  }) => {
    const address = await classAddress(backend.url, 'Science');
    await open(page, `${address}/students/new`);
    await page.getByLabel('First Name, required').fill('Tala');
    await page.getByLabel('Last Name, required').fill('Mercado');
    await page.getByLabel('LRN / School ID, required').fill(LRN);
    await network.cut();
    await press(button(page, 'Add Student'));
    await expect(page.getByText('Student saved')).toBeVisible();

    // Meanwhile the teacher's other phone sends somebody else under the same identifier.
    const [known] = await readServer(backend.url, 'students');
    const student = {
      ...{ id: crypto.randomUUID(), school_id: known?.school_id, lrn: LRN, sex: null },
      ...{ first_name: 'Pio', middle_name: null, last_name: 'Abad', suffix: null, birthdate: null },
    };
    const otherPhone = await makeTeacherClient(backend.url);
    expect(await push(otherPhone, { students: { created: [student] } })).toBe('applied');

    // The phone sends the learner by itself, and they leave the class with a word.
    await network.restore();
    await expect(page.getByText('Some changes need review')).toBeVisible({ timeout: 60_000 });
    await open(page, '/sync');
    const held = page.getByText(/changes? could not upload/).first();
    await expect(async () => {
      if (await held.isVisible()) return;
      await button(page, /^(Sync Now|Retry Sync)$/).tap({ timeout: 2_000 });
      await expect(held).toBeVisible({ timeout: 10_000 });
    }).toPass({ timeout: 90_000 });
    await expect(page.getByText('Recent Syncs')).toBeVisible();

    await press(button(page, 'Review Changes'));
    const identifier = page.getByLabel(/^Student identifier/);
    await expect(identifier).toHaveValue(LRN);
    await press(button(page, 'Save and retry sync'));
    await expect(page.getByText(/^Another student in this workspace already uses/)).toBeVisible();
    await identifier.fill('136728-99-9002');
    await press(button(page, 'Save and retry sync'));

    await expect(async () => {
      const students = await readServer(backend.url, 'students');
      const arrived = students.filter(({ last_name }) => last_name === 'Mercado');
      expect(arrived.filter(({ first_name }) => first_name === 'Tala')).toMatchObject([
        { lrn: '136728999002' },
      ]);
    }).toPass({ timeout: 60_000 });
    await expect(held).toBeHidden();

    // A sync that is started by hand stands in the history, too.
    const latest = page.getByText(/^Records received:\s[\d,]+ · Changes sent:\s\d+$/).first();
    await press(button(page, 'Sync Now'));
    await expect(page.getByText('Your saved changes are synced')).toBeVisible();
    await expect(latest).toHaveText(/Changes sent:\s0$/);
  });
}
