import { fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet, Text } from 'react-native';
import { PressTarget } from '@/platform/views/pressTarget';
import { PressSurface, type PressSurfaceProps, SheetInteraction } from './PressSurface';
import { radius } from './tokens/sizes';

const surface = (props: Partial<PressSurfaceProps> = {}) => (
  <PressSurface role="button" testID="target" {...props}>
    <Text>Save</Text>
  </PressSurface>
);

const target = () => screen.getByTestId('target');
const corners = () => {
  const { borderTopLeftRadius: top, borderBottomRightRadius: bottom } = StyleSheet.flatten(
    target().props.style,
  );
  return [top, bottom];
};
const layOut = (width: number, height: number) =>
  fireEvent(screen.getByTestId('target').parent ?? screen.root, 'layout', {
    nativeEvent: { layout: { width, height } },
  });

test.each<[string, Partial<PressSurfaceProps>, number[], number[]]>([
  ['a pill', { radius: radius.pill }, [22, 22], [15, 15]],
  ['a pill of known height', { radius: radius.pill, estimatedHeight: 30 }, [15, 15], [15, 15]],
  ['a card', { radius: 14 }, [14, 14], [14, 14]],
  ['a corner too round for its surface', { radius: 20 }, [20, 20], [15, 15]],
  ['a drawer', { radius: 0, bottomRadius: 20 }, [0, 20], [0, 20]],
  ['different corners', { radius: 10, bottomRadius: 20 }, [10, 20], [10, 15]],
])('%s is never rounder than a half circle', (_case, props, before, after) => {
  render(surface(props));
  expect(corners()).toEqual(before);
  layOut(100, 30);
  expect(corners()).toEqual(after);
});

test.each([
  ['outside a sheet', false, undefined, undefined],
  ['inside one, so that a scroll is no press', true, undefined, 80],
  ['as long as its control says', true, 200, 200],
])('a press waits %s', (_case, inSheet, pressDelay, delayMs) => {
  render(<SheetInteraction value={inSheet}>{surface({ pressDelay })}</SheetInteraction>);
  expect(screen.UNSAFE_getByType(PressTarget).props.pressDelayMs).toBe(delayMs);
});
