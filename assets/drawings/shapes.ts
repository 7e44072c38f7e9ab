/** Outlines as path data. Everything is rounded: nothing in the family has a hard corner. */
export type Point = readonly [x: number, y: number];

const n = (value: number) => Math.round(value * 100) / 100;
const at = ([x, y]: Point) => `${n(x)} ${n(y)}`;

/**
 * Runs from the leftmost point and back in two half turns, because SVG draws nothing for a single
 * arc that ends where it starts.
 */
export function oval(cx: number, cy: number, rx: number, ry = rx): string {
  return `M${n(cx - rx)} ${n(cy)}a${n(rx)} ${n(ry)} 0 1 1 ${n(2 * rx)} 0a${n(rx)} ${n(ry)} 0 1 1 ${n(-2 * rx)} 0Z`;
}

export function box(x: number, y: number, width: number, height: number, radius = 0): string {
  // Capped at half the shorter side so that no straight run turns negative: 60 by 13 with radius
  // 20 gets 6.5 and becomes a pill.
  const r = Math.min(radius, width / 2, height / 2);
  return `M${n(x + r)} ${n(y)}h${n(width - 2 * r)}a${r} ${r} 0 0 1 ${r} ${r}v${n(height - 2 * r)}a${r} ${r} 0 0 1 ${-r} ${r}h${n(-(width - 2 * r))}a${r} ${r} 0 0 1 ${-r} ${-r}v${n(-(height - 2 * r))}a${r} ${r} 0 0 1 ${r} ${-r}Z`;
}

/** A polygon whose corners are rounded by `radius`, or by one radius for each corner. */
export function polygon(points: readonly Point[], radius: number | readonly number[]): string {
  // Neighbours wrap around, so the first corner is rounded against the last point. Each corner
  // becomes a quadratic curve with the true corner as its control point.
  const corners = points.map((corner, index) => {
    const before = points[(index + points.length - 1) % points.length] ?? corner;
    const after = points[(index + 1) % points.length] ?? corner;
    const r = typeof radius === 'number' ? radius : (radius[index] ?? 0);
    return { enter: towards(corner, before, r), corner, leave: towards(corner, after, r) };
  });
  const steps = corners.map(
    ({ enter, corner, leave }, index) =>
      `${index === 0 ? 'M' : 'L'}${at(enter)}Q${at(corner)} ${at(leave)}`,
  );
  return `${steps.join('')}Z`;
}

function towards(from: Point, to: Point, distance: number): Point {
  const length = Math.hypot(to[0] - from[0], to[1] - from[1]);
  // Stops at the middle of the edge, so roundings from both ends can meet but not overlap: radius
  // 8 on an edge of 10 moves 5.
  const share = Math.min(distance / length, 0.5);
  return [from[0] + (to[0] - from[0]) * share, from[1] + (to[1] - from[1]) * share];
}

/** A smooth line through the points; `closed` makes it an outline. */
export function curve(points: readonly Point[], closed = false): string {
  const last = points.length - 1;
  // An open line repeats its end points where a neighbour is lacking; a closed one wraps round.
  const point = (index: number): Point => {
    const wrapped = (index + points.length) % points.length;
    const held = Math.max(0, Math.min(last, index));
    return points[closed ? wrapped : held] ?? [0, 0];
  };
  let path = `M${at(point(0))}`;
  for (let index = 0; index < (closed ? points.length : last); index += 1) {
    const [a, b, c, d] = [point(index - 1), point(index), point(index + 1), point(index + 2)];
    // Handles are a sixth of the way between a point's neighbours, so adjoining pieces share a
    // direction. With a = 0,0, b = 6,0 and c = 12,6 this gives 8,1.
    const leave: Point = [b[0] + (c[0] - a[0]) / 6, b[1] + (c[1] - a[1]) / 6];
    const arrive: Point = [c[0] - (d[0] - b[0]) / 6, c[1] - (d[1] - b[1]) / 6];
    path += `C${at(leave)} ${at(arrive)} ${at(c)}`;
  }
  return closed ? `${path}Z` : path;
}

/**
 * Gives bare points, not a path. They alternate between outer and inner reach, starting straight
 * up because y grows downwards.
 */
export function star(cx: number, cy: number, radius: number, inner = 0.52, points = 5): Point[] {
  return Array.from({ length: points * 2 }, (_, index) => {
    const reach = index % 2 === 0 ? radius : radius * inner;
    const angle = (index * Math.PI) / points - Math.PI / 2;
    return [cx + reach * Math.cos(angle), cy + reach * Math.sin(angle)];
  });
}

/** A rounded limb along a smooth line, as thick at each point as `widths` says. */
export function limb(points: readonly Point[], widths: readonly number[]): string[] {
  const spans = points.length - 1;
  const spline = (list: readonly number[], t: number) => {
    // Held to the last span, so that t = spans reads as the end of that span, with u = 1.
    const index = Math.min(Math.floor(t), spans - 1);
    const u = t - index;
    const value = (i: number) => list[Math.max(0, Math.min(spans, i))] ?? 0;
    const [a, b, c, d] = [value(index - 1), value(index), value(index + 1), value(index + 2)];
    // A cubic that passes through b at u = 0 and c at u = 1; the outer two values only bend it.
    return b + 0.5 * u * (c - a + u * (2 * a - 5 * b + 4 * c - d + u * (3 * (b - c) + d - a)));
  };
  const xs = points.map(([x]) => x);
  const ys = points.map(([, y]) => y);
  const steps = spans * 14;
  const samples = Array.from({ length: steps + 1 }, (_, step) => {
    const t = (step / steps) * spans;
    const ahead = Math.min(t + 0.02, spans);
    const back = Math.max(t - 0.02, 0);
    const slope: Point = [
      spline(xs, ahead) - spline(xs, back),
      spline(ys, ahead) - spline(ys, back),
    ];
    // Coinciding samples have no slope; dividing by 1 then keeps NaN out of the path.
    const length = Math.hypot(...slope) || 1;
    const half = spline(widths, t) / 2;
    const across: Point = [(-slope[1] / length) * half, (slope[0] / length) * half];
    return { x: spline(xs, t), y: spline(ys, t), half, across };
  });
  // Goes down one side and back up the other. `reverse` changes `samples` in place, so the forward
  // side has to be read first.
  const sides = [
    ...samples.map(({ x, y, across }): Point => [x + across[0], y + across[1]]),
    ...samples.reverse().map(({ x, y, across }): Point => [x - across[0], y - across[1]]),
  ];
  // Discs as wide as the limb round off both ends; the reversed order doesn't matter here.
  const caps = [samples[0], samples.at(-1)].map((end) => (end ? oval(end.x, end.y, end.half) : ''));
  return [`M${sides.map(at).join('L')}Z`, ...caps];
}
