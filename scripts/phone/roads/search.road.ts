import { road } from '../road';

road('a teacher finds a learner from Home and opens the record', async ({ press, see, type }) => {
  await press('Search Your Workspace');
  await type('Search Your Workspace', 'ysabel catacu');
  await press(/^Ysabel .*Catacutan\./);
  await see('Student Details');
});
