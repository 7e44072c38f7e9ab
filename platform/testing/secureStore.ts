import type { SecureStore } from '../secureStore.types';

const entries = new Map<string, string>();

/** Stands in for the phone's secure store, through `jest.mock`. It can be told to refuse. */
export const secureStore: SecureStore = {
  get: jest.fn(async (key) => entries.get(key) ?? null),
  set: jest.fn(async (key, value) => void entries.set(key, value)),
  delete: jest.fn(async (key) => void entries.delete(key)),
};
