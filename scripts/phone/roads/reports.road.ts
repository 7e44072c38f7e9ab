import { road } from '../road';

road('a teacher looks for a class in the reports and opens the export', async ({ press, see }) => {
  await press('Open Menu');
  await press('Reports');
  await see('Grade Average');
  await press('Attendance');
  await see('Attendance by Class');
  await press('Export Report');
  await see('CSV Spreadsheet');
});
