import { render } from '@testing-library/react-native';
import type { ReactElement } from 'react';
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
