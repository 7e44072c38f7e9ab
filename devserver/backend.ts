import type { ServerClock } from './clock';
import type { PlannedAnswers } from './control/plannedAnswers';
import type { RequestLog } from './control/requestLog';
import type { FileShelf } from './files/fileShelf';
import type { Store } from './store/store';
import type { TableTexts } from './sync/tableTexts';

/** What tests may switch off. */
export type Switches = {
  termGrading: boolean;
  studentAvatars: boolean;
  /** Whether a second mail to one address has to wait a minute. */
  mailPause: boolean;
  /** Whether the server answers; off, it drops every connection. */
  online: boolean;
};

export const ALL_ON: Switches = {
  termGrading: true,
  studentAvatars: true,
  mailPause: true,
  online: true,
};

/** What seeds and checks need of the server. */
export type Records = { store: Store; clock: ServerClock; newId: () => string };

/** What every answer is made from. */
export type Backend = Records & {
  files: FileShelf;
  /** Tells the developer something, such as a mailed PIN. */
  print: (line: string) => void;
  switches: Switches;
  plannedAnswers: PlannedAnswers;
  /** Rows that an upload may not contain, by id, with the code of the refusal. */
  refusedRows: Map<string, string>;
  requests: RequestLog;
  tableTexts: TableTexts;
};
