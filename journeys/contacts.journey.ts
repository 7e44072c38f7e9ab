/*
 * Checks how a learner's contact people are recorded on the phone, brought to the server and kept
 * right when two devices change the same person. A helper first searches the server's records for
 * a learner with a given number of contacts, and the tests open that learner's address. In the
 * tests that write, the result is judged both by the text on the screen and by the rows read back
 * from the server. Cutting and restoring the network is what makes the app sync there.
 */
import type { Page } from '@playwright/test';
import { push, sendable } from '@/devserver/testing/syncCalls';
import { makeTeacherClient } from '@/devserver/testing/testClient';
import { expect, open, test } from './fixtures';
import { button, tap, useKeys } from './pressing';
import { classAddress, readServer } from './serverRecords';

test.slow();

const NAME = 'Full Name, required';
const MOBILE = 'Mobile Number, optional';
const EMAIL = 'Email Address, optional';

type Wanted = { subject: string; contacts: number };

/** The address of the contacts of a learner who has so many. */
async function contactsAddress(backendUrl: string, { subject, contacts: wanted }: Wanted) {
  const classId = (await classAddress(backendUrl, subject)).split('/').pop();
  const enrollments = await readServer(backendUrl, 'enrollments');
  const contacts = await readServer(backendUrl, 'parent_contacts');
  // Takes the first learner still in the class who has exactly the wanted number of contacts; with
  // 0 it is one whose id is in no contact row. The seed must hold such a learner, since find gives
  // undefined otherwise.
  const studentId = enrollments
    .filter(({ class_id, dropped_at }) => class_id === classId && !dropped_at)
    .map(({ student_id }) => student_id)
    .find((id) => contacts.filter(({ student_id }) => student_id === id).length === wanted);
  return { studentId, address: `/students/contacts?studentId=${studentId}&classId=${classId}` };
}

const contactsOf = async (backendUrl: string, studentId: unknown) =>
  (await readServer(backendUrl, 'parent_contacts')).filter(
    ({ student_id }) => student_id === studentId,
  );

const save = (page: Page) => button(page, 'Save Contact');

for (const [way, press] of Object.entries({ touch: tap, keys: useKeys })) {
  test(`a learner’s parents are recorded without a connection by ${way}`, async ({
    teacherPage: page,
    backend,
    network,
  }) => {
    // Waits for the choice to close, because a press on the form behind it would come too early
    // while the dialog is open.
    async function choose(field: RegExp, choice: string) {
      await press(button(page, field));
      await press(page.getByRole('radio', { name: choice, exact: true }));
      await expect(page.getByRole('dialog')).toBeHidden();
    }
    const { studentId, address } = await contactsAddress(backend.url, {
      subject: 'English',
      contacts: 0,
    });
    // From here until the network is restored, the new contacts live on the device alone, through
    // a reload as well.
    await network.cut();
    await open(page, `${address}&fromDraft=alert`);
    await expect(page.getByText('No contact people yet')).toBeVisible();

    await press(button(page, 'Add Contact'));
    await expect(save(page)).toBeDisabled();
    // With the name left empty and both other fields wrong, a save has to show three messages at
    // once and put the focus on the name.
    await page.getByLabel(MOBILE).fill('12345');
    await page.getByLabel(EMAIL).fill('liza');
    await press(save(page));
    await expect(page.getByText('Enter the guardian’s name.')).toBeVisible();
    await expect(page.getByText('Use +639 followed by 9 digits.')).toBeVisible();
    await expect(page.getByText('Enter a valid email address.')).toBeVisible();
    await expect(page.getByLabel(NAME)).toBeFocused();
    await page.getByLabel(NAME).fill('Liza Reyes');
    // An empty mobile number or an empty email is fine by itself, but not both: a contact has to
    // be reachable in one way.
    await page.getByLabel(EMAIL).fill('');
    await page.getByLabel(MOBILE).fill('');
    await press(save(page));
    await expect(page.getByText('Add a mobile number or email address.')).toBeVisible();
    await page.getByLabel(MOBILE).fill('0917 123 4567');
    await choose(/^Communication Consent/, 'Contact person gave consent');
    await press(save(page));
    await expect(page.getByText('Contact person · Primary contact')).toBeVisible();
    await expect(page.getByText('Consent recorded', { exact: true })).toBeVisible();

    await press(button(page, 'Add Contact'));
    await page.getByLabel(NAME).fill('Jun Reyes');
    await page.getByLabel(EMAIL).fill('jun@example.com');
    await choose(/^Communication Consent/, 'Contact person opted out');
    // The first contact became the primary one without being asked. Making the second primary has
    // to take that from the first, so the label still appears just once.
    await choose(/^Primary Contact/, 'Yes');
    await press(save(page));
    await expect(page.getByText('Opted out · Messages paused')).toBeVisible();
    await expect(page.getByText('Contact person · Primary contact')).toHaveCount(1);

    await press(button(page, 'Edit Liza Reyes'));
    // Consent belongs to the number it was given for, so a new number sets it back to not
    // recorded.
    await page.getByLabel(MOBILE).fill('0918 765 4321');
    await expect(button(page, /^Communication Consent.*Consent not recorded/)).toBeVisible();
    // Leaving with an unsaved change asks first, and Keep Editing leaves the new number in the
    // form to be saved.
    await press(button(page, 'Return to Message Draft'));
    await press(button(page, 'Keep Editing'));
    await press(save(page));
    await expect(page.getByText('Consent not recorded · Messages paused')).toBeVisible();

    await page.reload();
    await press(button(page, 'Edit Jun Reyes'));
    // Unlike consent, an opt-out survives a new address.
    await page.getByLabel(EMAIL).fill('jun.reyes@example.com');
    await press(save(page));
    await expect(page.getByText('Opted out · Messages paused')).toBeVisible();
    await network.restore();
    await expect
      .poll(async () => (await contactsOf(backend.url, studentId)).length, { timeout: 60_000 })
      .toBe(2);
    const sent = await contactsOf(backend.url, studentId);
    // Sorted by name, because the order of the server's rows isn't what is checked. The number
    // typed as 0918 765 4321 arrives as +639187654321: the leading 0 gives way to +63 and the
    // spaces go.
    expect(
      sent.sort((a, b) => String(a.full_name).localeCompare(String(b.full_name))),
    ).toMatchObject([
      { email: 'jun.reyes@example.com', opted_out: true, is_primary: true },
      { mobile_number: '+639187654321', consent_given_at: null, is_primary: false },
    ]);

    await press(button(page, 'Remove Contact').first());
    await press(page.getByRole('dialog').getByRole('button', { name: 'Remove Contact' }));
    await expect(button(page, 'Remove Contact')).toHaveCount(1);
    await expect.poll(async () => (await contactsOf(backend.url, studentId)).length).toBe(1);
    await press(button(page, 'Return to Send Alert'));
    await expect(page).toHaveURL('/messages');
  });
}

test('a guardian who opts out on another phone stays opted out, whatever is saved here', async ({
  teacherPage: page,
  backend,
  network,
}) => {
  const { studentId, address } = await contactsAddress(backend.url, {
    subject: 'English',
    contacts: 1,
  });
  const readContact = async () => (await contactsOf(backend.url, studentId))[0] ?? { id: '' };
  const given = sendable(await readContact(), {
    mobile_number: '+639171234567',
    consent_given_at: '2026-09-01T00:00:00.000Z',
    opted_out: false,
    opted_out_at: null,
  });
  const otherPhone = await makeTeacherClient(backend.url);
  // Regaining the connection makes the app sync, so the other phone's change comes in when the
  // test wants it.
  const sync = async () => {
    await network.cut();
    await network.restore();
  };
  expect(await push(otherPhone, { parent_contacts: { updated: [given] } })).toBe('applied');
  await sync();
  await open(page, address);
  await expect(page.getByText('+639171234567')).toBeVisible();
  await button(page, /^Edit /).tap();
  await page.getByLabel(MOBILE).fill('0918 765 4321');
  const consent = button(page, /^Communication Consent/);
  await expect(consent).toHaveAccessibleName(/Consent not recorded/);

  // Built on the earlier record, so it still carries the old number and tells of the opt-out
  // alone. It arrives while the form here is open with an unsaved new number.
  const refused = { ...given, opted_out: true, opted_out_at: '2026-09-15T00:00:00.000Z' };
  expect(await push(otherPhone, { parent_contacts: { updated: [refused] } })).toBe('applied');
  await sync();
  await expect(consent).toHaveAccessibleName(/Contact person opted out/);
  await save(page).tap();
  await expect.poll(readContact).toMatchObject({ mobile_number: '+639187654321', opted_out: true });
});

test('the contacts of a joined school are only read, and a wrong address says why it is empty', async ({
  teacherPage: page,
  backend,
}) => {
  // The Filipino class belongs to the joined school, so its contacts can't be seen from the
  // workspace that is open at first.
  const { address } = await contactsAddress(backend.url, { subject: 'Filipino', contacts: 2 });
  await open(page, address);
  await expect(page.getByText('Open this student from the selected workspace.')).toBeVisible();

  await open(page, '/');
  await button(page, 'Open Menu').tap();
  await button(page, /Switch Workspace$/).tap();
  await page.getByRole('radio', { name: /^San Roque/ }).tap();
  await page.getByRole('tab', { name: 'Students' }).tap();
  await page.getByText(/students across 2 classes$/).waitFor();
  await open(page, address);
  await expect(page.getByText(/^Your school administrator manages these contacts\./)).toBeVisible();
  await expect(button(page, /^(Edit|Add|Remove) /)).toHaveCount(0);
  await open(page, '/students/contacts');
  await expect(
    page.getByText(/^This class is no longer available to your account\./),
  ).toBeVisible();
});
