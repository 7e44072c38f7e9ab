/*
 * Renders whole loading regions and checks how many placeholders appear, what a screen reader
 * finds, and when real content takes over.
 */
import { render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Skeleton } from './Skeleton';
import { SkeletonGroup } from './SkeletonGroup';
import { SkeletonList } from './SkeletonList';
import { SkeletonRow } from './SkeletonRow';
import { SkeletonSlot } from './SkeletonSlot';
import { GridTileSkeleton } from './skeletonCards';

// Rows are held between 1 and 8. Grids are first rounded up to an even number: 3 becomes 4, while
// 9 becomes 10 and is then cut to 8.
test.each([
  ['row', 0, 1],
  ['row', 5, 5],
  ['row', 20, 8],
  ['class-grid', 3, 4],
  ['student-grid', 9, 8],
] as const)('a %s list of %i draws %i placeholders', (variant, count, drawn) => {
  render(<SkeletonList variant={variant} count={count} label="Loading classes" />);
  const rows = screen.UNSAFE_queryAllByType(SkeletonRow);
  const tiles = screen.UNSAFE_queryAllByType(GridTileSkeleton);
  expect((variant === 'row' ? rows : tiles).length).toBe(drawn);
  expect(screen.getByRole('progressbar', { name: 'Loading classes', busy: true })).toBeTruthy();
});

/**
 * The inner group claims to have loaded, so only the outer one decides what the slot shows.
 */
const region = (loading: boolean) => (
  <SkeletonGroup label="Loading grades" loading={loading}>
    <SkeletonGroup label="Loading average" loading={false}>
      <SkeletonSlot>
        <Text>87.5</Text>
      </SkeletonSlot>
    </SkeletonGroup>
  </SkeletonGroup>
);

// While loading, the text stays mounted but hidden, which is why only the query that includes
// hidden elements finds it.
test('a slot shows its content only when every group around it has loaded', () => {
  render(region(true));
  expect(screen.getByText('87.5', { includeHiddenElements: true })).toBeTruthy();
  expect(screen.queryByText('87.5')).toBeNull();
  expect(screen.UNSAFE_queryAllByType(Skeleton)).toHaveLength(1);

  screen.rerender(region(false));
  expect(screen.getByText('87.5')).toBeTruthy();
  expect(screen.UNSAFE_queryAllByType(Skeleton)).toHaveLength(0);
  expect(screen.queryByRole('progressbar')).toBeNull();
});
