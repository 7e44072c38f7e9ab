/** The bytes of an answer, in pieces of the given size and a last one that may be smaller. */
export type BytesInPieces = (answer: Response, pieceBytes: number) => AsyncIterable<Uint8Array>;
