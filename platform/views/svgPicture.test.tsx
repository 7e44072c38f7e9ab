import { render } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { readSvgPicture } from './svgPicture';

const GROUND = '<rect fill="#b6e3f4" width="9" height="9" x="0" y="0" />';
const PART = '<rect fill="#b6e3f4" width="9" height="4" x="0" y="0" />';

test.each([
  ['the whole picture is its background', GROUND, '#b6e3f4', 1],
  ['a part of it is a shape', PART, undefined, 2],
])('a rectangle beneath %s', (_case, rectangle, backgroundColor, shapes) => {
  const picture = `<svg viewBox="0 0 9 9"><metadata>By whom</metadata>${rectangle}<path d="M0 0h9v9Z" /></svg>`;
  const view = render(readSvgPicture(picture)).root;
  expect(StyleSheet.flatten(view.props.style).backgroundColor).toBe(backgroundColor);
  expect(view.children).toHaveLength(shapes);
});
