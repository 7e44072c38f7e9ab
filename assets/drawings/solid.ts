/**
 * The material that every picture is made of: soft solid shapes, lit from the upper left.
 *
 * A drawing is a tree. It is flattened before it is written, so that a shape's light keeps its
 * direction and its softness however the shape was turned or scaled.
 */
type Matrix = readonly [number, number, number, number, number, number];

type Place = {
  x?: number;
  y?: number;
  /** How far it is turned clockwise, in degrees. */
  turn?: number;
  scale?: number;
  flip?: boolean;
  opacity?: number;
};

type Leaf = { draw: (matrix: Matrix, canvas: Canvas) => string };
export type Drawing = Leaf | readonly Drawing[];

type Canvas = { width: number; height: number; defs: Map<string, string> };

const IDENTITY: Matrix = [1, 0, 0, 1, 0, 0];

type Stroke = { line: string; width: number };
type Outline = string | Stroke;

type Finish = {
  /** How far light and shade reach into the shape. */
  depth?: number;
  light?: number;
  shade?: number;
  /** Opacity of the shadow that it throws on what lies behind it. */
  cast?: number;
};

/** One soft body of one colour; several outlines melt into one body. */
export function solid(outline: Outline | readonly Outline[], color: string, finish: Finish = {}) {
  const { depth = 12, light = 0.5, shade = 0.42, cast = 0 } = finish;
  return leaf((matrix, canvas) => {
    const reach = round(depth * scaleOf(matrix));
    const filter = `f${[color.slice(1), reach, light, shade, cast].join('-').replaceAll('.', '_')}`;
    canvas.defs.set(filter, material(filter, canvas, { color, reach, light, shade, cast }));
    return `<g filter="url(#${filter})">${fill(outline, color, matrix)}</g>`;
  });
}

/** Ink on a surface: no light of its own. */
export function flat(outline: Outline | readonly Outline[], color: string, opacity = 1) {
  return leaf((matrix) => {
    const body = fill(outline, color, matrix);
    return opacity === 1 ? body : `<g opacity="${opacity}">${body}</g>`;
  });
}

/** A blurred patch: shadows on the ground, blush, glow. */
export function haze(outline: Outline, color: string, blur: number, opacity: number) {
  return leaf((matrix, canvas) => {
    const reach = round(blur * scaleOf(matrix));
    const filter = `h${String(reach).replace('.', '_')}`;
    canvas.defs.set(
      filter,
      `<filter id="${filter}" ${region(canvas)}><feGaussianBlur stdDeviation="${reach}"/></filter>`,
    );
    return `<g opacity="${opacity}" filter="url(#${filter})">${fill(outline, color, matrix)}</g>`;
  });
}

/** A fill that runs from one colour at the top to another at the bottom. */
export function fade(outline: string, top: string, bottom: string) {
  return leaf((matrix, canvas) => {
    const id = `g${top.slice(1)}-${bottom.slice(1)}`;
    canvas.defs.set(
      id,
      `<linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1"><stop stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/></linearGradient>`,
    );
    return `<path d="${outline}" fill="url(#${id})" transform="${text(matrix)}"/>`;
  });
}

/** Shows the drawing only inside the outline. */
export function inside(outline: string, ...drawing: Drawing[]): Leaf {
  return leaf((matrix, canvas) => {
    const id = `c${canvas.defs.size}`;
    canvas.defs.set(
      id,
      `<clipPath id="${id}"><path d="${outline}" transform="${text(matrix)}"/></clipPath>`,
    );
    return `<g clip-path="url(#${id})">${flatten(drawing, matrix, canvas)}</g>`;
  });
}

/** Cuts the outlines out of the drawing. */
export function without(cut: Outline | readonly Outline[], ...drawing: Drawing[]): Leaf {
  return leaf((matrix, canvas) => {
    const id = `m${canvas.defs.size}`;
    const all = `x="0" y="0" width="${canvas.width}" height="${canvas.height}"`;
    canvas.defs.set(
      id,
      `<mask id="${id}" maskUnits="userSpaceOnUse" ${all}><rect ${all} fill="#ffffff"/>${fill(cut, '#000000', matrix)}</mask>`,
    );
    return `<g mask="url(#${id})">${flatten(drawing, matrix, canvas)}</g>`;
  });
}

/** Leaves out the shadows that fall beside the drawing: in a clip they would cost half its bytes. */
export function crisp(...drawing: Drawing[]): Leaf {
  return leaf((matrix, canvas) => {
    canvas.defs.set(
      'crisp',
      `<filter id="crisp" ${region(canvas)} color-interpolation-filters="sRGB"><feComponentTransfer><feFuncA type="linear" slope="1.55" intercept="-0.5"/></feComponentTransfer></filter>`,
    );
    // The faint sheet keeps the picture's extent, and with it its pixel grid, the same in every frame.
    const sheet = `<rect width="${canvas.width}" height="${canvas.height}" opacity="0.01"/>`;
    return `<g filter="url(#crisp)">${sheet}${flatten(drawing, matrix, canvas)}</g>`;
  });
}

export function place(where: Place, ...drawing: Drawing[]): Leaf {
  return leaf((matrix, canvas) => {
    const body = flatten(drawing, multiply(matrix, placement(where)), canvas);
    return where.opacity === undefined ? body : `<g opacity="${where.opacity}">${body}</g>`;
  });
}

export function toSvg(drawing: Drawing, width: number, height = width): string {
  const canvas: Canvas = { width, height, defs: new Map() };
  const body = flatten(drawing, IDENTITY, canvas);
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"><defs>${[...canvas.defs.values()].join('')}</defs>${body}</svg>`;
}

function leaf(draw: Leaf['draw']): Leaf {
  return { draw };
}

function flatten(drawing: Drawing, matrix: Matrix, canvas: Canvas): string {
  return 'draw' in drawing
    ? drawing.draw(matrix, canvas)
    : drawing.map((part) => flatten(part, matrix, canvas)).join('');
}

function fill(outline: Outline | readonly Outline[], color: string, matrix: Matrix): string {
  const outlines = [outline].flat() as Outline[];
  const paths = outlines.map((one) =>
    typeof one === 'string'
      ? `<path d="${one}"/>`
      : `<path d="${one.line}" fill="none" stroke="${color}" stroke-width="${one.width}" stroke-linecap="round" stroke-linejoin="round"/>`,
  );
  return `<g fill="${color}" transform="${text(matrix)}">${paths.join('')}</g>`;
}

type Material = Required<Omit<Finish, 'depth'>> & { color: string; reach: number };

/** Two rims inside the shape: light where it faces the upper left, shade where it turns away. */
function material(id: string, canvas: Canvas, paint: Material): string {
  const { color, reach, light, shade, cast } = paint;
  const rim = (name: string, side: 1 | -1, tone: string, opacity: number) =>
    `<feGaussianBlur in="SourceAlpha" stdDeviation="${round(reach * 0.75)}"/>` +
    `<feOffset dx="${round(side * reach * 0.62)}" dy="${round(side * reach * 0.9)}" result="${name}a"/>` +
    `<feComposite in="SourceAlpha" in2="${name}a" operator="out" result="${name}b"/>` +
    `<feFlood flood-color="${tone}" flood-opacity="${opacity}"/>` +
    `<feComposite in2="${name}b" operator="in" result="${name}"/>`;
  const shadow = cast
    ? `<feGaussianBlur in="SourceAlpha" stdDeviation="${round(reach * 0.6)}"/><feOffset dx="${round(reach * 0.3)}" dy="${round(reach * 0.7)}" result="s"/><feFlood flood-color="#1b2430" flood-opacity="${cast}"/><feComposite in2="s" operator="in" result="cast"/>`
    : '';
  return (
    `<filter id="${id}" ${region(canvas)} color-interpolation-filters="sRGB">${shadow}` +
    rim('shade', -1, mix(color, '#3a1c46', 0.48), shade) +
    rim('light', 1, mix(color, '#fffaf0', 0.75), light) +
    `<feMerge>${cast ? '<feMergeNode in="cast"/>' : ''}<feMergeNode in="SourceGraphic"/><feMergeNode in="shade"/><feMergeNode in="light"/></feMerge></filter>`
  );
}

function region({ width, height }: Canvas): string {
  return `filterUnits="userSpaceOnUse" x="0" y="0" width="${width}" height="${height}"`;
}

export function mix(from: string, to: string, share: number): string {
  const channel = (start: number) => {
    const a = Number.parseInt(from.slice(start, start + 2), 16);
    const b = Number.parseInt(to.slice(start, start + 2), 16);
    return Math.round(a + (b - a) * share)
      .toString(16)
      .padStart(2, '0');
  };
  return `#${channel(1)}${channel(3)}${channel(5)}`;
}

function placement({ x = 0, y = 0, turn = 0, scale = 1, flip = false }: Place): Matrix {
  const cos = Math.cos((turn * Math.PI) / 180) * scale;
  const sin = Math.sin((turn * Math.PI) / 180) * scale;
  return flip ? [-cos, -sin, -sin, cos, x, y] : [cos, sin, -sin, cos, x, y];
}

function multiply(m: Matrix, p: Matrix): Matrix {
  return [
    m[0] * p[0] + m[2] * p[1],
    m[1] * p[0] + m[3] * p[1],
    m[0] * p[2] + m[2] * p[3],
    m[1] * p[2] + m[3] * p[3],
    m[0] * p[4] + m[2] * p[5] + m[4],
    m[1] * p[4] + m[3] * p[5] + m[5],
  ];
}

const scaleOf = (matrix: Matrix) => Math.hypot(matrix[0], matrix[1]);
const round = (value: number) => Math.round(value * 10) / 10;
const text = (matrix: Matrix) =>
  `matrix(${matrix.map((value) => Math.round(value * 1e4) / 1e4).join(' ')})`;
