import { road } from '../road';

road(
  'a teacher opens a learner from the class, reads a day and drops the learner',
  async (phone) => {
    const { press, see } = phone;
    await press('Classes');
    await see(/^My Classes/);
    await press(/^Mathematics, Grade 8/);
    await see(/enrolled/);
    await press(/Open student$/);
    await see('Recent attendance');
    await press(/^Attendance/);
    await see('Daily records');
    await press(/^Sep \d+, 2026, /);
    await press('Done');
    await press('Grades');
    await see('Component Breakdown');
    await press('View student details');
    await see('Personal information');
    await press('Drop From Class');
    await see('Drop from this class?');
    await press('Drop From Class');
    await see('Student dropped from class');
  },
);
