/** "1 student", "2 students": a number with its noun, in English. */
export const counted = (count: number, one: string, many = `${one}s`) =>
  `${count} ${count === 1 ? one : many}`;
