import { render, screen } from '@testing-library/react-native';
import { ThemeScope } from '@/presentation/appearance';
import { darkColors } from '@/presentation/colourSchemes';
import type { StudentListEntry } from './readStudentList';
import { FlaggedAvatar } from './studentParts';

test('the count of flags stands out from the avatar by a gap, also in the dark scheme', () => {
  const student = { id: 'a', displayName: 'Ana', openFlags: 2, critical: true } as StudentListEntry;
  render(
    <ThemeScope scheme="dark">
      <FlaggedAvatar student={student} size={48} />
    </ThemeScope>,
  );
  const badge = screen.getByText('2', { includeHiddenElements: true }).parent?.parent;
  expect(badge).toHaveStyle({ borderColor: darkColors.surfaceCard });
});
