import { road } from '../road';

road('a teacher looks after the account and writes to support', async (phone) => {
  const { press, see, type } = phone;
  await press('Open Profile');
  await press(/^Email address/);
  await type(/^New email address/, 'ana.reyes@example.com');
  await press('Send confirmation');
  await see(/^A change to ana\.reyes@example\.com/);
  await press('Check confirmation');
  await see(/^Confirmation is still pending/);
  await press('Back To Profile');

  await press(/^Login & Security/);
  await press(/^Logged In Devices/);
  await press(/^Chrome on Windows\. .* Sign out this device\.$/);
  await press('Sign Out');
  await see('Device signed out.');
  await press('Back To Login and Security');
  await press('Update Password');
  await type(/^Current Password/, 'Wrong-1234');
  await type(/^New Password/, 'Maligaya-2027');
  await type(/^Confirm Password/, 'Maligaya-2027');
  await press('Change Password');
  await see('That is not your current password.');
  await press('Back To Settings');

  await press('Delete My Account');
  await press('Contact Support');
  await press('Sync problems');
  await type(/^What Happened/, 'My marks are gone.');
  await press(/^Where it happened/);
  await press('Attendance');
  await press('Open Mail App');
  await see('Account Deletion');
});

road('a teacher asks to join another school', async ({ press, see, type }) => {
  await press('Open Profile');
  await press('Settings');
  await press(/^Workspace Settings/);
  await press(/^Join a School/);
  await see('Your Schools');
  await type(/^School Code/, 'BLNHS-301942-M4T9WE');
  await press('Check School Code');
  await type(/^Message to Administrator/, 'Ms. Cruz invited me');
  await press('Send Join Request');
  await see('Waiting for approval');
  await press('Check Request Status');
  await press('Open School Workspace');
  await see('My Classes (2)');
});

road(
  'a mailed link that comes to the open app leaves the automatic sync at work',
  async (phone) => {
    const { press, see, type } = phone;
    // The first of two links to confirm: it leads on as soon as its page is there.
    phone.openLink('elom://auth-callback?message=accepted');
    await see('Current email address');
    phone.goBack();
    await see('Class Performance');
    await press('Classes');
    await see(/^My Classes/);
    phone.openLink('elom://auth-callback?error=access_denied');
    await press('Back To Home');
    await see('Class Performance');
    phone.goBack();
    await press('Classes');
    await press(/^Science, Grade 8/);
    await press('Edit Class');
    await type(/^Room/, 'Greenhouse');
    await press('Save Changes');
    await press('Go Back');
    await press('Open Menu');
    await press('Sync');
    await see('Your saved changes are synced');
  },
);
