import type { BytesInPieces } from './bytesInPieces.types';

/** As a blob, a large answer arrives outside of the page, whose thread would stand still for it. */
export const bytesInPieces: BytesInPieces = async function* (answer, pieceBytes) {
  const blob = await answer.blob();
  for (let start = 0; start < blob.size; start += pieceBytes) {
    yield new Uint8Array(await blob.slice(start, start + pieceBytes).arrayBuffer());
  }
};
