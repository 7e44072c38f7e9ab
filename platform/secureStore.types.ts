/**
 * Keeps strings by key. `get` gives null when there is no value to read.
 */
export type SecureStore = {
  get: (key: string) => Promise<string | null>;
  set: (key: string, value: string) => Promise<void>;
  delete: (key: string) => Promise<void>;
};
