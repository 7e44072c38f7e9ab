export type ColourParts = readonly [red: number, green: number, blue: number, alpha: number];

const HEX = /^#(?:[0-9a-f]{3,4}|[0-9a-f]{6}|[0-9a-f]{8})$/i;
const NUMBER = '\\s*([0-9]*\\.?[0-9]+)\\s*';
const FUNCTION = new RegExp(`^rgba?\\(${NUMBER},${NUMBER},${NUMBER}(?:,${NUMBER})?\\)$`, 'i');

/** Reads hex and rgb() notation. Anything else, a colour's name included, gives null. */
export function parseColour(text: string): ColourParts | null {
  if (HEX.test(text)) {
    const short = text.length <= 5;
    const digits = short ? text.slice(1).replace(/./g, '$&$&') : text.slice(1);
    const byte = (index: number) => Number.parseInt(digits.slice(index * 2, index * 2 + 2), 16);
    return [byte(0), byte(1), byte(2), digits.length === 8 ? byte(3) / 255 : 1];
  }
  const numbers = FUNCTION.exec(text);
  if (!numbers) return null;
  const [, red, green, blue, alpha = 1] = numbers;
  return [Number(red), Number(green), Number(blue), Number(alpha)];
}

/** The colour at another opacity. Dark colours may be in rgb() notation: never append digits. */
export function withAlpha(colour: string, alpha: number): string {
  const parts = parseColour(colour);
  if (!parts) throw new RangeError(`Not a colour: ${colour}`);
  const [red, green, blue] = parts;
  return `rgba(${red}, ${green}, ${blue}, ${alpha})`;
}

/** Mixes two colours: as much of `colour` as `share` says, from 0 to 1, on `ground`. */
export function mixColours(colour: string, ground: string, share: number): string {
  const top = parseColour(colour);
  const bottom = parseColour(ground);
  if (!top || !bottom) throw new RangeError(`Not colours: ${colour}, ${ground}`);
  const mix = (index: 0 | 1 | 2) => Math.round(top[index] * share + bottom[index] * (1 - share));
  return `rgb(${mix(0)}, ${mix(1)}, ${mix(2)})`;
}
