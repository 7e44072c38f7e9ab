import assert from 'node:assert/strict';
import DEMO_ACCOUNT from '@/devserver/demoAccount.json';
import { type Phone, signIn } from '../phone';
import { road, roadOnNewPhone } from '../road';

async function openRegister({ press, see }: Phone) {
  await press('Classes');
  await see(/^My Classes/);
  await press(/^Mathematics, Grade 8/);
  await press(/^Record for this class/);
  await press(/^Take Attendance/);
}

road('unsent marks are there again after the phone has lost its secrets', async (phone) => {
  const { press, see, storage } = phone;
  await openRegister(phone);
  phone.setSignal(false);
  await press('Class List');
  await press(/^Mark All Present/);
  await press('Save Attendance');
  await see(/All 37 students marked/);

  for (const name of storage.secrets.keys()) storage.secrets.set(name, null);
  await phone.restart();
  phone.setSignal(true);
  await signIn(phone);
  await openRegister(phone);
  await see('37 of 37 marked');
});

roadOnNewPhone(
  'a reset link that starts the app works, and is gone at the next start',
  async (phone, backend) => {
    const { press, see, type } = phone;
    await press('Sign In');
    await press('Forgot password?');
    await type(/^Email Address/, DEMO_ACCOUNT.email);
    await press('Send Reset Link');
    await see(/a link to set a new password is on its way/);
    const [mail] = backend.control.mails({});
    const answer = await fetch(mail?.link ?? '', { redirect: 'manual' });
    const latest = answer.headers.get('location');

    // The app's task began at its icon, and Android has ended the app meanwhile.
    await phone.restart({ latest });
    await type(/^New Password/, 'Bagong-Guro-7');
    await press('Update Password');
    await see('Password updated');
    await phone.restart({ first: latest });
    await press('Sign In');
    await see(/Welcome back/);
  },
);

road('a return to the app leaves the reminders as they are', async ({ storage, ...phone }) => {
  const { reminders } = storage;
  await phone.until(() => reminders.waiting.size > 0, 'No reminder was scheduled.');
  const before = [...reminders.waiting.values()];
  const { timesRead } = reminders;
  phone.leaveAndReturn();
  await phone.until(() => reminders.timesRead > timesRead, 'The reminders were not looked at.');
  await phone.press('Classes');
  const after = [...reminders.waiting.values()];
  assert.equal(after.length, before.length);
  assert.ok(after.every((reminder, place) => reminder === before[place]));
});
