import { MASKS } from './inputMasks';

type Mask = keyof typeof MASKS;

test.each<[string, Mask, string, string, string]>([
  ['a date begun', 'date', '031', '03/1', '03/1'],
  ['a date pasted with its own separators', 'date', '3/1/2024', '31/20/24', '31/20/24'],
  ['a time', 'time', '0830', '08:30', '0830'],
  ['a reference number begun', 'lrn', '1234567', '123456-7', '1234567'],
  ['a whole reference number', 'lrn', '123456789012', '123456-78-9012', '123456789012'],
  ['a mobile number begun', 'phone', '9', '+63 9', '+639'],
  ['a whole mobile number', 'phone', '9171234567', '+63 917 123 4567', '+639171234567'],
  ['a mobile number as the form holds it', 'phone', '+639171', '+63 917 1', '+639171'],
  ['an emptied mobile number', 'phone', '+63 ', '', ''],
  ['an identifier', 'uuid', 'ABCDEF12-34xyz', 'abcdef12-34', 'abcdef1234'],
  ['nothing', 'lrn', '', '', ''],
])('%s', (_case, mask, typed, shown, held) => {
  const { format, unmask } = MASKS[mask];
  expect(format(typed)).toBe(shown);
  expect(unmask(typed)).toBe(held);
  expect(format(unmask(shown))).toBe(shown);
});

test('the field takes exactly a complete value', () => {
  const complete = { date: 8, uuid: 32, lrn: 12, phone: 10, time: 4 };
  for (const [key, length] of Object.entries(complete)) {
    const mask = MASKS[key as Mask];
    expect(mask.format('9'.repeat(length + 1))).toHaveLength(mask.maxLength);
  }
});
