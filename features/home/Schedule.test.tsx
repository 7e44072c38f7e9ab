import { render, screen } from '@testing-library/react-native';
import { useId } from 'react';
import { Text } from 'react-native';
import { NO_CLASSES } from '@/records/classes/teacherClasses';
import { useTeacherClasses } from '@/records/classes/useTeacherClasses';
import { Schedule } from './Schedule';
import { ScheduleView } from './timetable/ScheduleView';

jest.mock('./timetable/ScheduleView', () => ({ ScheduleView: jest.fn() }));
jest.mock('@/records/classes/useTeacherClasses', () => ({ useTeacherClasses: jest.fn() }));
jest.mock('@/records/workspaces/useWorkspaces', () => ({
  useActiveWorkspaceState: () => ({ workspace: { id: 'own', name: 'Own' }, loading: false }),
}));

/** The school year whose classes have been read, if any have. */
function read(year: string | null) {
  const classes = { ...NO_CLASSES, schoolYearLabel: year };
  if (year) classes.schoolYears = [{ id: year, label: year, isActive: true }];
  const query = { loading: year === null, error: null, retry: () => {} };
  jest.mocked(useTeacherClasses).mockReturnValue({ ...classes, ...query });
}

test('a day that is chosen before the classes are read stays, until another year shows', () => {
  jest.mocked(ScheduleView).mockImplementation(() => <Text testID="view">{useId()}</Text>);
  const view = () => screen.getByTestId('view').props.children;
  read(null);
  render(<Schedule />);
  const first = view();
  for (const year of ['2026-2027', null, '2026-2027']) {
    read(year);
    screen.rerender(<Schedule />);
    expect(view()).toBe(first);
  }
  read('2025-2026');
  screen.rerender(<Schedule />);
  expect(view()).not.toBe(first);
});
