import { road } from '../road';

road('a teacher looks up when the next classes are', async (phone) => {
  const { press, see } = phone;
  await see(/starts in 45 min/);
  await press('Full Schedule');
  await press('View Schedules');
  await see(/Today/);
});
