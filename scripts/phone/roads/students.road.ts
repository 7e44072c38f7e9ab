import { road } from '../road';

road('a teacher finds a learner among all', async ({ press, see, type }) => {
  await press('Students');
  await see('179 students across 6 classes');
  await type(/^Search students/, 'jayson nunez');
  await see('1 of 179 students');
  await press(/^Jayson .*Open student$/);
});
