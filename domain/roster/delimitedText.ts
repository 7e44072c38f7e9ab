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

  for (let index = 0; index < text.length; index += 1) {
    const character = text.charAt(index);
    const next = text.charAt(index + 1);
    if (character === '"') {
      if (isQuoted && next === '"') {
        cell += character;
        index += 1;
      } else {
        isQuoted = !isQuoted;
      }
    } else if (isQuoted) {
      cell += character;
    } else if (character === delimiter) {
      row.push(cell);
      cell = '';
    } else if (character === '\r' || character === '\n') {
      rows.push([...row, cell]);
      row = [];
      cell = '';
      index += character === '\r' && next === '\n' ? 1 : 0;
    } else {
      cell += character;
    }
  }
  if (cell !== '' || row.length > 0) {
    rows.push([...row, cell]);
  }
  return rows;
}
