const DELIMITERS = [',', ';', '\t', '|'] as const;

const BYTE_ORDER_MARK = '\uFEFF';

/** The character that separates the cells of the first line; the comma when none does. */
export function detectDelimiter(text: string): string {
  const firstLine = text.slice(0, text.search(/[\r\n]|$/));
  const counts = DELIMITERS.map((delimiter) => firstLine.split(delimiter).length);
  return DELIMITERS[counts.indexOf(Math.max(...counts))] ?? ',';
}

/** Splits a spreadsheet saved as text into rows of cells and drops blank rows. */
export function parseDelimited(text: string, delimiter?: string): string[][] {
  const content = text.startsWith(BYTE_ORDER_MARK) ? text.slice(1) : text;
  return splitRows(content, delimiter ?? detectDelimiter(content)).filter((row) =>
    row.some((cell) => cell.trim() !== ''),
  );
}

function splitRows(text: string, delimiter: string): string[][] {
  const rows: string[][] = [];
  let row: string[] = [];
  let cell = '';
  let isQuoted = false;
  // Where the characters begin that the cell has yet to take over.
  let start = 0;

  for (let index = 0; index < text.length; index += 1) {
    const character = text[index];
    const next = text[index + 1];
    if (character === '"') {
      cell += text.slice(start, index);
      if (isQuoted && next === '"') {
        // Two quotes in a row stand for one in the text.
        index += 1;
        start = index;
      } else {
        isQuoted = !isQuoted;
        start = index + 1;
      }
    } else if (!isQuoted && (character === delimiter || character === '\r' || character === '\n')) {
      row.push(cell + text.slice(start, index));
      cell = '';
      if (character !== delimiter) {
        rows.push(row);
        row = [];
        index += character === '\r' && next === '\n' ? 1 : 0;
      }
      start = index + 1;
    }
  }
  cell += text.slice(start);
  if (cell !== '' || row.length > 0) {
    rows.push([...row, cell]);
  }
  return rows;
}
