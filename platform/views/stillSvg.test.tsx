import { render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { View as Box } from 'react-native';
import { Circle, G, Mask, Path, Svg, Text } from 'react-native-svg';
import { stillSvg } from './stillSvg';

type View = { type: string; props: object; children: View[] | null };

const viewsOf = (drawing: ReactElement) => render(drawing).toJSON() as unknown as View;

test('plain shapes are the views that the library makes, but for the one around them', () => {
  const drawing = (fill?: string) => (
    <Svg width={24} height={24} viewBox="0 0 24 24" fill="none" style={[{ flexShrink: 0 }]}>
      <Path d="M4 4h16" stroke="red" strokeWidth={1.5} strokeLinecap="round" fill={fill} />
      <G transform="translate(2 2)" opacity={0.5} fill={fill}>
        <Circle cx={4} cy={4} r={2} fill="blue" />
      </G>
    </Svg>
  );
  const { children, ...own } = viewsOf(stillSvg(drawing()));
  // What the view around them said is their own now.
  const { children: around, ...expected } = viewsOf(drawing('none'));
  expect(own).toEqual(expected);
  expect(children).toEqual(around?.[0]?.children);
});

test.each([
  ['a text', <Text key="text">AV</Text>],
  ['a mask', <Mask key="mask" id="face" />],
])('%s keeps that view', (_case, content) => {
  const drawing = (
    <Svg width="100%" height="100%" viewBox="0 0 64 64">
      {content}
    </Svg>
  );
  expect(viewsOf(stillSvg(drawing))).toEqual(viewsOf(drawing));
});

test.each([
  ['another colour is drawn in the same view', <Path key="line" d="M4 4h16" stroke="blue" />, true],
  [
    'another kind of shape gets a view of its own',
    <Circle key="line" cx={4} cy={4} r={2} />,
    false,
  ],
  ['and so does another shape of that kind', <Path key="area" d="M4 4h16v16z" fill="red" />, false],
])('%s', (_case, shape, isKept) => {
  const page = (content: ReactElement) => (
    <Box>
      {stillSvg(
        <Svg viewBox="0 0 24 24">
          <G key="part">{content}</G>
        </Svg>,
      )}
    </Box>
  );
  render(page(<Path key="line" d="M4 4h16" stroke="red" />));
  const [before] = screen.root.children;
  screen.rerender(page(shape));
  expect(screen.root.children[0] === before).toBe(isKept);
});
