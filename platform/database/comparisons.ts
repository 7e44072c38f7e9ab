import type { Comparison } from './types';

export const not = <Value>(value: Value): Comparison<Value> => ({
  comparison: 'not',
  operand: value,
});

/** Equal to one of the values, of which there may be thousands. */
export const oneOf = <Value>(values: readonly Value[]): Comparison<Value> => ({
  comparison: 'oneOf',
  operand: values,
});

export const atLeast = <Value>(value: Value): Comparison<Value> => ({
  comparison: 'atLeast',
  operand: value,
});

export const atMost = <Value>(value: Value): Comparison<Value> => ({
  comparison: 'atMost',
  operand: value,
});

/** A text pattern: % stands for any characters, _ for one. Upper and lower case are one for the letters A to Z. */
export const like = (pattern: string): Comparison<string> => ({
  comparison: 'like',
  operand: pattern,
});
