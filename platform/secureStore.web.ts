import type { SecureStore } from './secureStore.types';

/** The browser has no encrypted store: development data lives in its local storage. */
export const secureStore: SecureStore = {
  get: async (key) => localStorage.getItem(key),
  set: async (key, value) => localStorage.setItem(key, value),
  delete: async (key) => localStorage.removeItem(key),
};
