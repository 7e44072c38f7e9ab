/** A rectangle in points. */
export type Frame = { x: number; y: number; width: number; height: number };

export function isDrawable({ x, y, width, height }: Frame): boolean {
  return [x, y, width, height].every(Number.isFinite) && width > 0 && height > 0;
}

/** How a view that lies at `own` must be moved and scaled to cover `other`, by `share` of the way. */
export function transformTowards(own: Frame, other: Frame, share: number) {
  'worklet';
  return [
    { translateX: (other.x - own.x + (other.width - own.width) / 2) * share },
    { translateY: (other.y - own.y + (other.height - own.height) / 2) * share },
    { scaleX: 1 + (other.width / own.width - 1) * share },
    { scaleY: 1 + (other.height / own.height - 1) * share },
  ];
}
