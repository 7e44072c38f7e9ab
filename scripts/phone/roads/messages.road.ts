import { road } from '../road';

road('a teacher sends the parents of all classes a report', async ({ press, see }) => {
  await press('Open Menu');
  await press(/^Messages/);
  await press('Send Message');
  await press('Send Report');
  await see('All 3 classes selected');
  await press('Continue');
  await press('Continue');
  await press('Continue');
  await see(/^\d+ eligible channel selections/);
  await press('Review & Queue');
  await press('Queue Eligible Reports');
  await see('Messages Queued');
  await press('View Messages');
  await see('Message Tracking');
});
