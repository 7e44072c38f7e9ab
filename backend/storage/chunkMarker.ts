/** Stands under a key whose value was too long, and tells where its chunks are. */
export type SecureStoreChunkMarker =
  { version: 1; count: number } | { version: 2; generation: string; count: number };

const V1_PREFIX = '__elom_chunks__:';
const V2_PREFIX = '__elom_chunks_v2__:';

function parseCount(text: string | undefined): number | null {
  const count = Number.parseInt(text ?? '', 10);
  return Number.isSafeInteger(count) && count >= 1 ? count : null;
}

/** The marker that a stored text holds; none when the text is a value of its own. */
export function parseSecureStoreChunkMarker(text: string): SecureStoreChunkMarker | null {
  if (text.startsWith(V1_PREFIX)) {
    const count = parseCount(text.slice(V1_PREFIX.length));
    return count ? { version: 1, count } : null;
  }
  if (text.startsWith(V2_PREFIX)) {
    const [generation, countText, ...rest] = text.slice(V2_PREFIX.length).split(':');
    const count = parseCount(countText);
    return generation && count && rest.length === 0 ? { version: 2, generation, count } : null;
  }
  return null;
}

export const makeSecureStoreChunkMarker = (generation: string, count: number) =>
  `${V2_PREFIX}${generation}:${count}`;

export function secureStoreChunkKey(
  key: string,
  marker: SecureStoreChunkMarker,
  index: number,
): string {
  return marker.version === 1 ? `${key}.${index}` : `${key}.${marker.generation}.${index}`;
}
