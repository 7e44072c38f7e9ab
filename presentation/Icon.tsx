import type { ReactElement } from 'react';
import { StyleSheet } from 'react-native';
import { Circle, Path, Svg } from 'react-native-svg';
import { stillSvg } from '@/platform/views/stillSvg';
import { ICON_GLYPHS } from './iconGlyphs';
import { ADD_ACTION_GLYPHS, CLASS_GLYPH } from './ownGlyphs';
import { color as colors } from './tokens/colours';
import { ICON_SIZE, ICON_STROKE, type IconSize } from './tokens/sizes';
import { usePresentation } from './usePresentation';

const OWN_GLYPHS = {
  classes: { box: CLASS_GLYPH.box, paths: [...CLASS_GLYPH.body, ...CLASS_GLYPH.detail] },
  ...ADD_ACTION_GLYPHS,
};

type PackName = keyof typeof ICON_GLYPHS;
type OwnName = keyof typeof OWN_GLYPHS;

export type IconName = PackName | OwnName;

export type IconProps = {
  name: IconName;
  /** The colour to draw, as the light scheme has it. */
  color: string;
  size?: IconSize;
  /** The width of the lines, in units of a 24-unit grid. */
  strokeWidth?: number;
  filled?: boolean;
  /** Draws `color` as it is in both schemes. */
  preserveColors?: boolean;
};

/** The icons drawn so far: pages have dozens, most of them alike. */
const drawings = new Map<string, ReactElement>();

/** A square line drawing that shows a meaning. The control around it carries the label. */
export function Icon({
  name,
  color,
  size = 'md',
  strokeWidth = ICON_STROKE,
  filled = false,
  preserveColors = false,
}: IconProps) {
  const { tint } = usePresentation();
  const side = typeof size === 'number' ? size : ICON_SIZE[size];
  const look = {
    colour: preserveColors ? color : tint(color),
    dotColour: tint(colors.primary),
    strokeWidth,
    filled,
  };
  const key = [name, side, ...Object.values(look)].join();
  const drawing = drawings.get(key) ?? stillSvg(draw(name, side, look));
  drawings.set(key, drawing);
  return drawing;
}

type Look = { colour: string; dotColour: string; strokeWidth: number; filled: boolean };

function draw(name: IconName, side: number, look: Look) {
  const box = isOwn(name) ? OWN_GLYPHS[name].box : 24;
  return (
    <Svg
      width={side}
      height={side}
      viewBox={`0 0 ${box} ${box}`}
      fill="none"
      // Beside a long text, browsers would squeeze it.
      style={[styles.icon]}
    >
      {isOwn(name) ? ownShapes(name, look) : packShapes(name, look)}
    </Svg>
  );
}

const styles = StyleSheet.create({ icon: { flexShrink: 0 } });

const isOwn = (name: IconName): name is OwnName => name in OWN_GLYPHS;

const ROUND = { strokeLinecap: 'round', strokeLinejoin: 'round' } as const;

/** Draws a glyph with a grid of its own, on which a line must look as thick as the pack's. */
function ownShapes(name: OwnName, { colour, strokeWidth }: Look) {
  const { box, paths } = OWN_GLYPHS[name];
  const width = (strokeWidth * box) / 24;
  return paths.map((d) => <Path key={d} d={d} stroke={colour} strokeWidth={width} {...ROUND} />);
}

function packShapes(name: PackName, { colour, dotColour, strokeWidth, filled }: Look) {
  const width = name === 'offline' ? ICON_STROKE : strokeWidth;
  const shapes = ICON_GLYPHS[name];
  const dot = name === 'notification-unread' ? shapes.at(-1) : undefined;

  // Each shape costs as much as a view: all lines are one shape.
  const isLine = (shape: (typeof shapes)[number]) =>
    !filled && shape !== dot && 'stroke' in shape[1] && lineOf(shape) !== undefined;
  const lines = shapes.filter(isLine).map(lineOf);

  return [
    lines.length > 0 && (
      <Path
        key="lines"
        d={lines.join('')}
        fill="none"
        stroke={colour}
        strokeWidth={width}
        {...ROUND}
      />
    ),
    ...shapes
      .filter((shape) => !isLine(shape))
      .map((shape) => {
        const [element, { key, ...form }] = shape;
        const ink = shape === dot ? dotColour : colour;
        const isSolid = shape === dot || 'fill' in form || (filled && !dot);
        const Shape = element === 'circle' ? Circle : Path;
        return (
          <Shape
            key={key}
            {...form}
            {...ROUND}
            fill={isSolid ? ink : 'none'}
            stroke={'stroke' in form ? ink : 'none'}
            strokeWidth={width}
          />
        );
      }),
  ];
}

/** A shape as the course of its line. */
function lineOf([element, { d, cx, cy, r }]: (typeof ICON_GLYPHS)[PackName][number]) {
  if (element !== 'circle') return d;
  const half = `a${r} ${r} 0 1 1`;
  return `M${Number(cx) - Number(r)} ${cy}${half} ${2 * Number(r)} 0${half} ${-2 * Number(r)} 0Z`;
}
