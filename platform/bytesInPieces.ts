import type { BytesInPieces } from './bytesInPieces.types';

/** Fills the pieces as the bytes arrive. */
export const bytesInPieces: BytesInPieces = async function* (answer, pieceBytes) {
  const reader = answer.body?.getReader();
  let piece = new Uint8Array(pieceBytes);
  let filled = 0;
  for (let read = await reader?.read(); read && !read.done; read = await reader?.read()) {
    let { value } = read;
    while (value.length > 0) {
      const part = value.subarray(0, pieceBytes - filled);
      piece.set(part, filled);
      filled += part.length;
      value = value.subarray(part.length);
      if (filled < pieceBytes) continue;
      yield piece;
      piece = new Uint8Array(pieceBytes);
      filled = 0;
    }
  }
  if (filled > 0) yield piece.slice(0, filled);
};
