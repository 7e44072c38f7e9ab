import { road } from '../road';

road('a teacher adds a quiz, scores a learner and finds it in the gradebook', async (phone) => {
  const { press, type, see, goBack } = phone;
  await press('Classes');
  await press(/^Mathematics, Grade 8/);
  await press('Record for this class');
  await press('New Assessment');
  await type('Assessment Name, required', 'Long Quiz');
  await type('Total Points, required', '20');
  await press('Add Assessment');
  await see('Quarter 2 · Written Work · Out of 20 points');
  await press('More Actions');
  await press('Edit Assessment');
  await see('Save Changes');
  goBack();
  await type(/^Score for Abad, Divine/, '21');
  await see('Enter a score from 0 to 20.');
  await type(/^Score for Abad, Divine/, '18');
  await press('Save Scores');
  await press('Save Anyway');
  await see('1 score saved on this device. Ready to sync.');
  await press(/Open the gradebook$/);
  await press('Grades');
  await press(/^Abad, Divine\./);
  await see('Component Breakdown');
});
