import { road } from '../road';

road('a teacher reads what is new and looks at what became of messages', async (phone) => {
  const { press, see } = phone;
  await press(/^Notifications/);
  await press(/^Account/);
  await press(/Submission of SF2/);
  await press('Go Back');
  await press('Go Back');
  await press('Open Menu');
  await press('Messages');
  await see(/^\d+ messages$/);
});
