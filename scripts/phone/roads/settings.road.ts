import { road } from '../road';

road('a teacher opens the profile and the settings, and asks to sign out', async (phone) => {
  const { press, see } = phone;
  await press('Open Profile');
  await see(/^Member since/);
  await press('Settings');
  await press(/^Theme\. Light/);
  await see('Slide or tap to change the theme');
  await press('Close Theme');
  await press(/^Class Reminders/);
  await press('Close Class Reminders');
  await press(/^Workspace Settings/);
  await press(/^School Year/);
  await see('Follow active school year');
  await press('Go Back');
  await press('Go Back');
  await press(/^Storage/);
  await see('Attendance records');
  await press('Go Back');
  await press(/^Sign Out/);
  await see('Sign out of ELOM?');
});
