import { createContext, type ReactElement } from 'react';
import type { Frame } from './handoffFrames';

/** A class card on its way to the panel of the class page. */
export type ClassHandoff = {
  token: number;
  classId: string;
  /** The copy of the card, and where the card was. */
  source: ReactElement;
  from: Frame;
  /** The copy of the panel, and where the panel is, as soon as the page has told. */
  target?: ReactElement;
  to?: Frame;
};

export type HandoffActions = {
  begin: (classId: string, frame: Frame, source: ReactElement) => void;
  arrive: (token: number, frame: Frame, target: ReactElement) => void;
};

export const HandoffActionsContext = createContext<HandoffActions | null>(null);
export const RunningHandoffContext = createContext<ClassHandoff | null>(null);
