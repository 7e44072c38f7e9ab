import table from './filipino.json';
import keys from './filipinoKeys.fixture.json';
import { translate } from './translate';

const rows = Object.entries(table);

/** The rows that break a rule, so that a failure names them all. */
const rowsWhere = (breaks: (english: string, filipino: string) => boolean) =>
  rows.filter(([english, filipino]) => breaks(english, filipino));

test('has a row for every interface text, in the order that lets the later wording win', () => {
  expect(Object.keys(table)).toEqual(keys);
});

test.each<[string, (english: string, filipino: string) => boolean]>([
  [
    'is written without outer white space and never blank',
    (english, filipino) =>
      filipino === '' || [english, filipino].some((text) => text !== text.trim()),
  ],
  [
    'keeps its placeholders, each as often and in the same order',
    (english, filipino) => String(english.match(/\{\d+\}/g)) !== String(filipino.match(/\{\d+\}/g)),
  ],
  [
    'names the product only where the English does',
    (english, filipino) =>
      /elom/i.test(english.includes('ELOM') ? filipino.replaceAll('ELOM', '') : filipino),
  ],
  [
    'ends as the English does, so that nothing is cut',
    (english, filipino) => closingMark(english) !== closingMark(filipino),
  ],
  [
    'survives being translated twice',
    (_english, filipino) => translate(filipino, 'fil') !== filipino,
  ],
])('each text %s', (_rule, breaks) => {
  expect(rowsWhere(breaks)).toEqual([]);
});

const closingMark = (text: string) => /[.?!…:,·]$/.exec(text)?.[0];

test('keeps the vocabulary that teachers know from their forms', () => {
  expect(table).toMatchObject({
    Student: 'Mag-aaral',
    Students: 'Mga mag-aaral',
    Class: 'Klase',
    Classes: 'Mga klase',
    Teacher: 'Guro',
    Subject: 'Asignatura',
    Section: 'Seksiyon',
    'Grade Level': 'Baitang',
    'School year': 'Taong panuruan',
    Grade: 'Marka',
    Attendance: 'Pagdalo',
    Present: 'Narito',
    Absent: 'Liban',
    Late: 'Huli',
    Excused: 'May paalam',
    Report: 'Ulat',
    'Parent/Guardian': 'Magulang/tagapag-alaga',
    flag: 'babala',
    'at risk': 'nanganganib',
    Save: 'I-save',
    Sync: 'I-sync',
    'Keep Editing': 'Ipagpatuloy ang pag-edit',
    "{0}'s attendance": 'Pagdalo ni {0}',
    '{0} report': 'Ulat ng {0}',
    '{0} flags': '{0} babala',
  });
});

// Among them are halves of sentences whose other half is always English, and "Grade {0}", which
// stands for a grade level as well as for a grade.
test('leaves only these texts in English', () => {
  const english = rowsWhere((key, value) => key === value).map(([key]) => key);
  expect(english).toEqual([
    'Email address',
    'AM / PM',
    'Average',
    'Biometrics',
    'Email',
    'Grid',
    'ID',
    'LRN',
    'Let ELOM keep your classes',
    'MM/DD/YYYY',
    'Passcode',
    'Passkey',
    'Password',
    'SMS',
    'Something went',
    'Status',
    'Stay on',
    'Your account is',
    'Build',
    'English',
    'Filipino',
    'Wikang Filipino',
    'Grade {0}',
    'LRN {0}',
    'Offline',
    'Online',
    'Draft',
    'Code {0}',
    'than {0}',
    'Personal',
    'min',
    'Device',
    'Learner Reference Number',
    'Contact person',
    '{0} KB',
    'workspace',
    '{0}: {1}',
    'Home',
    'Menu',
    'Profile',
    'Account',
    'Workspace',
    'Storage',
    'Privacy',
  ]);
});
