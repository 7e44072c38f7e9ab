import { road } from '../road';

road('a teacher marks a class and saves the register', async ({ press, see }) => {
  await press('Classes');
  await see(/^My Classes/);
  await press(/^Mathematics, Grade 8/);
  await press(/^Record for this class/);
  await press(/^Take Attendance/);
  await see('0 of 37 marked');
  for (let marked = 0; marked < 37; marked += 1) await press(/^Mark .* Present$/);
  await press('Save Attendance');
  await see(/All 37 students marked/);
});
