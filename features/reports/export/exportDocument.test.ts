import { csvCell } from './exportCsv';
import { buildQuarterlyExportDocument, withUniqueName } from './exportDocument';
import type { QuarterlyExportData, QuarterlyExportRow } from './quarterlyExport';

const row: QuarterlyExportRow = {
  gradingSystem: 'quarters',
  gradingProfile: null,
  gradeScale: null,
  classId: 'science',
  className: 'Science',
  sectionLabel: '+A',
  studentId: 'ana',
  studentName: 'Dela Cruz, "Ana" <b>',
  lrn: '001234567890',
  attendance: { present: 18, late: 1, absent: 1, excused: 0 },
  recordedSessions: 20,
  attendanceRate: 95,
  scoredItems: 4,
  assessmentItems: 5,
  quarterlyGrade: null,
  gradeState: 'Incomplete',
};

const data: QuarterlyExportData = {
  gradingSystem: 'quarters',
  workspaceName: 'Ana & Ben’s School',
  schoolYearLabel: null,
  quarter: 2,
  asOfDate: '2026-09-14',
  scopeLabel: 'Science · Grade 10 – Emerald',
  rows: [row],
};

const cellsOf = (line = '') => line.split(/(?<="),(?=")/);

test('the CSV is quoted, marked as UTF-8, ends every line, and holds no formula', () => {
  const { csv } = buildQuarterlyExportDocument({
    ...data,
    rows: [row, { ...row, attendanceRate: (51 / 80) * 100, quarterlyGrade: 80.25 }],
  });
  expect(csv.startsWith('\uFEFF"Class","Section","LRN or School ID",')).toBe(true);
  const [titles, first, second, end] = csv.split('\r\n');
  expect(cellsOf(titles)).toHaveLength(15);
  expect(first).toBe(
    `"Science","'+A","001234567890","Dela Cruz, ""Ana"" <b>","18","1","1","0","20","95.0%","4","5","","Incomplete","2026-09-14"`,
  );
  expect([cellsOf(second)[9], cellsOf(second)[12]]).toEqual(['"63.8%"', '"80.3"']);
  expect(end).toBe('');
});

test.each(['=1+1', '+63', '-5', '@SUM(A1)', '\t=1+1', '\r=1+1'])(
  'the cell %j is no formula',
  (text) => expect(csvCell(text)).toBe(`"'${text}"`),
);

test('the printed page shows what was entered as text, and figures that are missing as a dash', () => {
  const { html } = buildQuarterlyExportDocument(data);
  expect(html).toContain('Ana &amp; Ben’s School · Science · Grade 10 – Emerald · S.Y. Not set');
  expect(html).toContain('<td>Dela Cruz, &quot;Ana&quot; &lt;b&gt;</td>');
  expect(html).toContain('<td class="figure">4/5</td><td class="figure">—</td>');
  expect(html).toContain('1 active learner-class record. Grades use Quarter 2.');
  const empty = buildQuarterlyExportDocument({ ...data, rows: [] });
  expect(empty.html).toContain('colspan="12">No active learners are available in this scope.');
  expect(empty.csv.split('\r\n')).toHaveLength(2);
});

test.each([
  ['Science · Grade 10 – Emerald', 'science-grade-10-emerald'],
  ['All classes', 'all-classes'],
  ['Filipino · Grade 8 – Sto. Niño', 'filipino-grade-8-sto-nin-o'],
  ['数学', ''],
  [`${'long '.repeat(12)}`, 'long-long-long-long-long-long-long-long-long-lon'],
])('the file of %s is named after it', (scopeLabel, slug) => {
  const { filenameStem } = buildQuarterlyExportDocument({ ...data, scopeLabel });
  expect(filenameStem).toBe(`elom-q2-${slug}-2026-09-14`);
});

test('two exports of one day have two names', () => {
  const document = buildQuarterlyExportDocument(data);
  const at = Date.parse('2026-09-14T08:30:00+08:00');
  const names = [withUniqueName(document, at), withUniqueName(document, at)];
  expect(names.map(({ filenameStem }) => filenameStem)).toEqual([
    'elom-q2-science-grade-10-emerald-2026-09-14-mu0iafk0-1',
    'elom-q2-science-grade-10-emerald-2026-09-14-mu0iafk0-2',
  ]);
});

test('grades of two systems never stand in one file', () => {
  const rows: QuarterlyExportRow[] = [{ ...row, gradingSystem: 'terms' }];
  expect(() => buildQuarterlyExportDocument({ ...data, rows })).toThrow(
    'Choose one grading system before exporting grades.',
  );
  expect(() =>
    buildQuarterlyExportDocument({ ...data, gradingSystem: 'terms', quarter: 4 }),
  ).toThrow('Choose a valid grading period.');
});
