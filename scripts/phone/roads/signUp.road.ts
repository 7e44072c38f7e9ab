import { roadOnNewPhone } from '../road';

roadOnNewPhone('a new teacher creates an account', async ({ press, see, type }, backend) => {
  await press('Create Account');
  await type(/^Email Address/, 'maria.santos@example.com');
  await press('Continue');
  await see('Enter the one-time PIN (OTP) that we sent to');
  for (const digit of backend.control.mails({})[0]?.pin ?? '') await press(digit);
  await type(/^Password/, 'Bagong-Guro-7');
  await type(/^Confirm Password/, 'Bagong-Guro-7');
  await press('Confirm Password');
  await type(/^First Name/, 'Maria');
  await type(/^Last Name/, 'Santos');
  await press('Title');
  await press('Ms.');
  await press('Save Profile');
  await press(/^Just me/);
  await press('Agree & Continue');
  await see('Account successfully created');
  await press('Continue');
  await press('Allow');
  await see('Classes');
});
