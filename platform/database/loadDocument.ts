import type { Connection } from './driver.types';
import { UnreadableDocumentError } from './errors';
import { DOCUMENT, incoming } from './incoming';
import type { Download } from './types';

/**
 * From this size on, a document is taken in by parts. Parsed whole, the records of some years fill a
 * phone's memory several times over, and a save waits for it.
 */
export const PART_BYTES = 2 * 1024 * 1024;

/** Runs one statement on the writing connection, in a turn of its own. */
export type Turns = Pick<Connection, 'run' | 'all'>;

/** The document's text as it arrives. */
export const PIECES = incoming('pieces');

/** Closes a list of rows and what is around it: its table, the changes, the document. */
const ENDING = ']}}}';

/** Further back than most rows are long. */
const TAIL_BYTES = 4096;

/** Where the last row in a piece seems to begin, or 0. Only a guess: a text can hold what looks like it. */
function guessLastRow(piece: Uint8Array): number {
  const tail = piece.subarray(-TAIL_BYTES);
  const before = /[\s\S]*\}\s*,\s*(?=\{\s*")/.exec(String.fromCharCode(...tail))?.[0];
  return before ? piece.length - tail.length + before.length : 0;
}

/**
 * Makes a part of the pieces up to the given one, unless they are no JSON text between this beginning
 * and ending.
 *
 * That makes it safe to cut where a row only seems to begin. With `ENDING` the text is JSON just when a
 * list in three objects is open before it, and nothing else: no text, no row and no list in a row. After a
 * wrong guess the pieces stay, and go with the next ones. SQLite minds no comma after the last row.
 */
async function makePart(
  { run }: Turns,
  lastPiece: number,
  { beginning = '', ending = '' },
): Promise<boolean> {
  const made = await run(
    `INSERT INTO ${DOCUMENT} (body) SELECT jsonb(text)
     FROM (SELECT ? || group_concat(piece, '') || ? AS text
       FROM (SELECT piece FROM ${PIECES} WHERE position <= ? ORDER BY position))
     WHERE json_valid(text, 2)`,
    [beginning, ending, lastPiece],
  );
  if (made > 0) await run(`DELETE FROM ${PIECES} WHERE position <= ?`, [lastPiece]);
  return made > 0;
}

const lastMember = (path: string) =>
  `(SELECT fullkey FROM json_each(body, ${path}) ORDER BY id DESC LIMIT 1)`;

/** The list in which the last part ends, as a path such as '$.changes.attendance.created'. */
const LAST_LIST = `SELECT ${lastMember(lastMember(lastMember("'$'")))} AS path
  FROM ${DOCUMENT} ORDER BY part DESC LIMIT 1`;

/** Opens what `ENDING` has closed, so that the rows go on in the same list. */
async function openAgain({ all }: Turns): Promise<string> {
  const [last] = await all<{ path: string }>(LAST_LIST);
  const [, ...keys] = last?.path.replaceAll('"', '').split('.') ?? [];
  return `${keys.map((key) => `{"${key}":`).join('')}[`;
}

/** Fills the table of the document with its parts. Each has the form of the whole. */
export async function loadDocument(
  turns: Turns,
  pieces: Parameters<Download['load']>[0],
): Promise<void> {
  let stored = 0;
  const store = async (piece: Uint8Array) => {
    await turns.run(`INSERT INTO ${PIECES} (piece) VALUES (?)`, [piece]);
    stored += 1;
  };
  const cuts: number[] = [];
  let bytes = 0;
  // All are stored first: a phone's network goes on filling the memory while nobody takes them.
  for await (const piece of pieces) {
    bytes += piece.length;
    const cut = bytes < PART_BYTES ? 0 : guessLastRow(piece);
    if (cut > 0) {
      await store(piece.subarray(0, cut));
      cuts.push(stored);
      bytes = piece.length - cut;
    }
    await store(piece.subarray(cut));
  }

  let beginning = '';
  for (const lastPiece of cuts) {
    if (await makePart(turns, lastPiece, { beginning, ending: ENDING })) {
      beginning = await openAgain(turns);
    }
  }
  if (!(await makePart(turns, stored, { beginning }))) throw new UnreadableDocumentError();
}
