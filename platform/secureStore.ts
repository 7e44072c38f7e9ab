import { deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';

export type SecureStore = {
  get: (key: string) => Promise<string | null>;
  set: (key: string, value: string) => Promise<void>;
  delete: (key: string) => Promise<void>;
};

/** The phone's encrypted key-value store. Keys hold letters, digits, ".", "-" and "_". */
export const secureStore: SecureStore = {
  get: (key) => getItemAsync(key),
  set: (key, value) => setItemAsync(key, value),
  delete: (key) => deleteItemAsync(key),
};
