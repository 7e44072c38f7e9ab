import { createContext } from 'react';

/** The teacher's records can be read. Before that the screens know their place, but aren't drawn. */
export const GateOpenContext = createContext(false);
