/** The columns of a roster, in the order of the template file. */
export const IMPORT_FIELDS = [
  'lrn',
  'lastName',
  'firstName',
  'middleName',
  'suffix',
  'sex',
  'birthdate',
] as const;

export type ImportField = (typeof IMPORT_FIELDS)[number];

export const REQUIRED_IMPORT_FIELDS: readonly ImportField[] = ['lrn', 'lastName', 'firstName'];

export const IMPORT_TEMPLATE_HEADERS: Record<ImportField, string> = {
  lrn: 'LRN',
  lastName: 'Last Name',
  firstName: 'First Name',
  middleName: 'Middle Name',
  suffix: 'Suffix',
  sex: 'Sex',
  birthdate: 'Birthdate',
};

/** How a field is called in front of its problem. */
export const IMPORT_FIELD_LABELS: Record<ImportField, string> = {
  lrn: 'LRN',
  lastName: 'Last name',
  firstName: 'First name',
  middleName: 'Middle name',
  suffix: 'Suffix',
  sex: 'Sex',
  birthdate: 'Birthdate',
};

const HEADER_ALIASES: Record<ImportField, readonly string[]> = {
  lrn: [
    'lrn',
    'lrnno',
    'lrnnumber',
    'learnerreferencenumber',
    'learnerreferenceno',
    'studentid',
    'studentno',
    'studentnumber',
    'idnumber',
    'id',
  ],
  lastName: ['lastname', 'surname', 'familyname', 'apelyido', 'last'],
  firstName: ['firstname', 'givenname', 'given', 'pangalan', 'first'],
  middleName: ['middlename', 'middleinitial', 'middle', 'mi', 'gitnangpangalan'],
  suffix: ['namesuffix', 'suffix', 'extensionname', 'extension', 'extname', 'extn', 'ext'],
  sex: ['sex', 'gender'],
  birthdate: ['birthdate', 'dateofbirth', 'birthday', 'bdate', 'dob', 'kaarawan', 'birth'],
};

/** Where each field stands in a row; fields without a column are absent. */
export type ColumnMap = Partial<Record<ImportField, number>>;

export function normaliseHeader(text: string): string {
  return text.toLowerCase().replace(/[^a-z0-9]/g, '');
}

/** Finds the columns by their headings: exact names first, then headings that begin with one. */
export function detectColumnMap(headings: readonly string[]): ColumnMap {
  const headers = headings.map(normaliseHeader);
  const map: ColumnMap = {};
  const taken = new Set<number>();

  const assign = (fits: (header: string, aliases: readonly string[]) => boolean) => {
    for (const field of IMPORT_FIELDS.filter((name) => map[name] === undefined)) {
      const column = headers.findIndex(
        (header, index) => !taken.has(index) && fits(header, HEADER_ALIASES[field]),
      );
      if (column !== -1) {
        map[field] = column;
        taken.add(column);
      }
    }
  };
  assign((header, aliases) => aliases.includes(header));
  // Two letters are too few to go by: "Mi" also begins "Mission".
  assign((header, aliases) =>
    aliases.some((alias) => alias.length > 2 && header.startsWith(alias)),
  );
  return map;
}

/** A file that a school can fill in; the byte order mark tells spreadsheets that it is Unicode. */
export function importTemplateCsv(): string {
  const headings = IMPORT_FIELDS.map((field) => IMPORT_TEMPLATE_HEADERS[field]);
  return `\uFEFF${headings.join(',')}\r\n`;
}
