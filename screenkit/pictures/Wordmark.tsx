/*
 * Draws the wordmark as vector shapes, in the colours of one scheme. The two exported components
 * only choose the scheme and pass their props on to Wordmark. It goes through the shared list of
 * shapes, takes each one's fill for that scheme and cuts it to a rectangle where the shape asks
 * for one.
 */
import type { ComponentProps } from 'react';
import { ClipPath, G, Path, Rect, Svg } from 'react-native-svg';
import { WORDMARK_SHAPES } from '@/assets/vectors/wordmarkShapes';

type SvgProps = ComponentProps<typeof Svg>;

/** The logo with its lettering, two and a half times as wide as high, for the light scheme. */
export function SvgWordmarkTeacherLight(props: SvgProps) {
  // The scheme follows the spread, so no prop can replace it.
  return <Wordmark {...props} scheme="light" />;
}

export function SvgWordmarkTeacherDark(props: SvgProps) {
  return <Wordmark {...props} scheme="dark" />;
}

function Wordmark({ scheme, ...props }: SvgProps & { scheme: 'light' | 'dark' }) {
  return (
    <Svg width={2000} height={800} viewBox="0 0 1500 600" fill="none" {...props}>
      {WORDMARK_SHAPES.map(({ path, clip, fillRule, [scheme]: fill }, index) => {
        const shape = <Path key={path} d={path} fill={fill} fillRule={fillRule} />;
        if (!clip) return shape;
        // The index keeps the ids apart within one drawing.
        const id = `wordmark-${index}`;
        // The clip is given by its edges, while Rect wants a size: from left 10 to right 40 makes
        // a width of 30.
        const { left, top, right, bottom } = clip;
        return (
          <G key={path}>
            <ClipPath id={id}>
              <Rect x={left} y={top} width={right - left} height={bottom - top} />
            </ClipPath>
            <G clipPath={`url(#${id})`}>{shape}</G>
          </G>
        );
      })}
    </Svg>
  );
}
