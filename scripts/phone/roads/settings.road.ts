import { road } from '../road';

road('a teacher looks at the settings and is asked before signing out', async ({ press, see }) => {
  await press('Open Profile');
  await see('Teaching overview');
  await press('Settings');
  await press(/^Theme\. Light/);
  await see('Slide or tap to change the theme');
  await press('Close Theme');
  await press('Sign Out');
  await see('Sign out of ELOM?');
});
