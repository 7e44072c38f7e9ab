import { createAvatar, type Style } from '@dicebear/core';
import * as identicon from '@dicebear/identicon';
import * as initials from '@dicebear/initials';
import * as personas from '@dicebear/personas';
import * as shapes from '@dicebear/shapes';
import { initialsOf } from '@/domain/people/initials';
import { parseColour } from '@/presentation/colourText';
import { font } from '@/presentation/tokens/type';

export type AvatarStyle = 'initials' | 'personas' | 'identicon' | 'shapes';

export type AvatarLook = {
  style: AvatarStyle;
  /** Whose initials it shows. The other styles don't use it. */
  name: string;
  /** Decides what the drawing looks like. Initials don't use it. */
  seed: string;
  background: string;
  foreground: string;
};

const STYLES: Record<AvatarStyle, Style<object>> = { initials, personas, identicon, shapes };

const DRAWINGS_LIMIT = 256;
const drawings = new Map<string, string>();

/** One look always gives the same text. */
export function avatarSvg(look: AvatarLook): string {
  const key = lookKey(look);
  const known = drawings.get(key);
  if (known !== undefined) return known;

  if (drawings.size >= DRAWINGS_LIMIT) {
    const [oldest = ''] = drawings.keys();
    drawings.delete(oldest);
  }
  const svg = draw(look);
  drawings.set(key, svg);
  return svg;
}

/** Looks with one key are drawn alike. */
export function lookKey({ style, name, seed, background, foreground }: AvatarLook): string {
  const subject = style === 'initials' ? initialsOf(name) : seed;
  return [style, subject, background, foreground].join('|');
}

function draw({ style, name, seed, background, foreground }: AvatarLook): string {
  const letters = initialsOf(name);
  const ink = [hexDigits(foreground)];
  const options =
    style === 'shapes'
      ? { seed }
      : {
          seed: style === 'initials' ? letters : seed,
          backgroundColor: [hexDigits(background)],
          textColor: ink,
          rowColor: ink,
          fontFamily: [font.sans],
          // The family's only file is the bold one, which phones know as its normal weight.
          fontWeight: 400,
        };
  // The box around the avatar clips it already.
  const drawing = createAvatar(STYLES[style], { ...options, clip: false }).toString();
  // The generator leaves out numbers and the question mark of a missing name.
  return simplified(drawing).replace(/(<text[^>]*>)[^<]*/, (_text, tag) => tag + letters);
}

/** The same picture with less: class lists show dozens, and on a phone each element is a view. */
function simplified(drawing: string): string {
  return (
    drawing
      // Phones can't blend the light that the drawings are shaded with.
      .replace(/ style="mix-blend-mode:[^"]*"/g, '')
      // The light on a face is no larger than the face that it is cut out with.
      .replace(/<mask id="personas-a".*?<\/mask><g mask="url\(#personas-a\)">(.*?)<\/g>/s, '$1')
      // A group that only moves its shapes: they are moved themselves.
      .replace(
        /<g transform="([^"]*)">((?:<(?:path|circle|ellipse|rect) [^>]*\/>)*)<\/g>/g,
        (group, move, shapes: string) =>
          shapes.includes(' transform=')
            ? group
            : shapes.replace(/<\w+/g, (shape) => `${shape} transform="${move}"`),
      )
  );
}

function hexDigits(colour: string): string {
  const parts = parseColour(colour);
  if (!parts) throw new RangeError(`Not a colour: ${colour}`);
  return parts
    .slice(0, 3)
    .map((part) => Math.round(part).toString(16).padStart(2, '0'))
    .join('');
}
