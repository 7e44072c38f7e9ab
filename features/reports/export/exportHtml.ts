import type { PrintedReport } from '@/platform/reportFiles.types';
import { color } from '@/presentation/tokens/colours';
import { fontStack } from '@/presentation/tokens/type';

const ENTITIES: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#039;',
};

/** Names and subjects are the teacher's own texts, and none of them may become markup. */
const escaped = (text: string) => text.replace(/[&<>"']/g, (sign) => ENTITIES[sign] ?? sign);

const style = (colours: PrintedReport['colours']) => `
  @page { size: landscape; margin: 0.55in; }
  * { box-sizing: border-box; }
  body {
    margin: 0;
    color: ${colours.text};
    background: ${color.surfaceCard};
    font-family: ${fontStack.sans};
    font-size: 0.72rem;
    line-height: 1.45;
  }
  .brand {
    color: ${colours.brand};
    font-family: ${fontStack.display};
    font-weight: bold;
    letter-spacing: 0.08em;
  }
  h1 {
    margin: 0;
    color: ${colours.heading};
    font-family: ${fontStack.display};
    font-size: 1.55rem;
  }
  .meta { margin-top: 0.35rem; color: ${colours.faint}; }
  .summary {
    margin: 1rem 0;
    padding: 0.7rem 0.85rem;
    border: 0.06rem solid ${colours.summaryLine};
    background: ${colours.summary};
  }
  table { width: 100%; border-collapse: collapse; table-layout: auto; }
  th {
    color: ${colours.heading};
    background: ${colours.head};
    font-weight: bold;
    text-align: left;
  }
  th, td {
    padding: 0.42rem 0.48rem;
    border: 0.06rem solid ${colours.line};
    vertical-align: top;
  }
  tr { break-inside: avoid; }
  .figure { font-variant-numeric: tabular-nums; text-align: right; white-space: nowrap; }
  .nothing { padding: 1.5rem; color: ${colours.faint}; text-align: center; }
  .note { margin-top: 0.8rem; color: ${colours.faint}; font-size: 0.65rem; }`;

/** The report as a page of its own, which the phone prints to a PDF. */
export function exportHtml({
  colours,
  heading,
  meta,
  summary,
  columns,
  rows,
  nothing,
  note,
}: PrintedReport): string {
  const line = (tag: 'th' | 'td', cells: readonly string[]) => {
    const written = cells.map((cell, index) => {
      const figure = columns[index]?.isFigure ? ' class="figure"' : '';
      return `<${tag}${figure}>${escaped(cell)}</${tag}>`;
    });
    return `<tr>${written.join('')}</tr>`;
  };
  const body =
    rows.length > 0
      ? rows.map((cells) => line('td', cells)).join('\n')
      : `<tr><td class="nothing" colspan="${columns.length}">${escaped(nothing)}</td></tr>`;
  const titles = columns.map(({ title }) => title);

  return `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${escaped(heading)}</title>
<style>${style(colours)}
</style>
</head>
<body>
<div class="brand">ELOM</div>
<h1>${escaped(heading)}</h1>
<div class="meta">${escaped(meta)}</div>
<div class="summary">${escaped(summary)}</div>
<table>
<thead>${line('th', titles)}</thead>
<tbody>
${body}
</tbody>
</table>
<div class="note">${escaped(note)}</div>
</body>
</html>
`;
}
