import type { Phone } from '../phone';

/** What a teacher does at once. Only steps with a name are measured; the others lead to them. */
export type Step = {
  name?: string;
  /** `section` is that of another class each time. */
  act: (phone: Phone, section: string) => unknown;
};

/** The step that no road can have: from the first module of the app to a complete Home. */
export const START = 'start, to a complete Home';

/** What the app does by itself soon after. */
export const OTHER_TABS = 'the other tabs, drawn ahead';

const openClasses = ({ press }: Phone) => press('Classes');
const openClass = ({ press }: Phone, section: string) => press(new RegExp(section));
const back: Step = { act: ({ goBack }) => goBack() };

/** Each begins at Home and ends there. Learners are chosen by A or B: those rows show. */
export const ROADS: Step[][] = [
  [
    { name: 'another tab', act: openClasses },
    { name: 'a class', act: openClass },
    { act: ({ press }) => press(/^Record for this class/) },
    { name: 'its register', act: ({ press }) => press(/^Take Attendance/) },
    { act: ({ press }) => press(/^Mark .* Present$/) },
    { name: 'next learner, One by One', act: ({ press }) => press(/^Mark .* Present$/) },
    { name: '"Class List", 45 learners', act: ({ press }) => press('Class List') },
    { name: 'a mark in the class list', act: ({ press }) => press(/^Mark [AB].* Late$/) },
    { name: '"Mark the Rest Present"', act: ({ press }) => press(/^Mark the Rest Present/) },
    // The next register opens as this one was left.
    { act: ({ press }) => press('One by One') },
    { name: 'the register is saved', act: ({ press }) => press('Save Attendance') },
    back,
    { name: 'back to Home', act: ({ goBack }) => goBack() },
  ],
  [
    { act: openClasses },
    { act: openClass },
    { name: 'gradebook', act: ({ press }) => press(/Open the gradebook$/) },
    { name: 'score sheet', act: ({ press }) => press(/^Quiz 1: /) },
    // The first one brings the rows around its field.
    { act: ({ type }) => type(/^Score for [AB]/, '1') },
    { name: 'a digit in the score sheet', act: ({ type }) => type(/^Score for [AB]/, '12') },
    back,
    back,
    { name: 'a learner', act: ({ press }) => press(/^[AB].*Open student$/) },
    back,
    back,
    back,
  ],
  [{ name: 'At-Risk', act: ({ press }) => press('At-Risk Monitoring') }, back],
  [{ name: 'inbox', act: ({ press }) => press(/^Notifications/) }, back],
  [
    { act: ({ press }) => press('Open Menu') },
    { name: 'Reports', act: ({ press }) => press('Reports') },
    back,
  ],
  [
    { act: ({ press }) => press('Search Your Workspace') },
    { name: 'a letter in the search', act: ({ type }) => type('Search Your Workspace', 'm') },
    { name: 'the next letter', act: ({ type }) => type('Search Your Workspace', 'ma') },
    back,
  ],
];
