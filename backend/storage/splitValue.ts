/** The largest chunk that the phone's secure store is given, in UTF-8 bytes. */
export const SECURE_STORE_CHUNK_BYTES = 1024;

function codePointUtf8Bytes(codePoint: number): number {
  if (codePoint <= 0x7f) return 1;
  if (codePoint <= 0x7ff) return 2;
  return codePoint <= 0xffff ? 3 : 4;
}

/** Cuts a text into pieces of at most `limit` UTF-8 bytes, never inside a character. */
export function splitSecureStoreValue(value: string, limit = SECURE_STORE_CHUNK_BYTES): string[] {
  if (!Number.isInteger(limit) || limit < 1) {
    throw new RangeError(`A chunk must hold a whole number of bytes, got ${limit}`);
  }
  const chunks: string[] = [];
  let start = 0;
  let end = 0;
  let bytes = 0;
  for (const character of value) {
    const size = codePointUtf8Bytes(character.codePointAt(0) ?? 0);
    if (size > limit) {
      throw new RangeError(`A chunk of ${limit} bytes can't hold a character of ${size}`);
    }
    if (bytes + size > limit) {
      chunks.push(value.slice(start, end));
      start = end;
      bytes = 0;
    }
    end += character.length;
    bytes += size;
  }
  chunks.push(value.slice(start));
  return chunks;
}
