import { act, render, screen } from '@testing-library/react-native';
import { Path } from 'react-native-svg';
import { IconButton } from './IconButton';

const mockReduceMotion = jest.fn(() => false);
jest.mock('@/platform/reduceMotion', () => ({ useReduceMotion: () => mockReduceMotion() }));

beforeEach(() => {
  jest.useFakeTimers();
  mockReduceMotion.mockReturnValue(false);
});

const star = (selected?: boolean) => <IconButton name="star" label="Star" selected={selected} />;

/** The star itself is an icon, which is drawn without components. */
const sparkles = () => screen.UNSAFE_queryAllByType(Path).length;

test('a new star sends out sparkles for a moment', () => {
  render(star());
  screen.rerender(star(true));
  expect(sparkles()).toBe(6);
  act(() => jest.advanceTimersByTime(600));
  expect(sparkles()).toBe(0);
});

test('unstarring ends the sparkles at once', () => {
  render(star(false));
  screen.rerender(star(true));
  act(() => jest.advanceTimersByTime(300));
  screen.rerender(star(false));
  expect(sparkles()).toBe(0);
});

test('nothing flies from a star drawn selected, nor with reduced motion', () => {
  render(star(true));
  expect(sparkles()).toBe(0);

  mockReduceMotion.mockReturnValue(true);
  screen.rerender(star(false));
  screen.rerender(star(true));
  expect(sparkles()).toBe(0);
});
