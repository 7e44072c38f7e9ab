import { createContext } from 'react';
import { makeMutable, type SharedValue } from 'react-native-reanimated';

/** From 0 while the header is clear, and its buttons need a disc to stand out, to 1 when filled. */
export const HeaderFillContext = createContext<SharedValue<number>>(makeMutable(0));
