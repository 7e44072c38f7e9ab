export type InputMask = {
  /** What the field shows for a value. A text that is formatted already stays the same. */
  format: (value: string) => string;
  /** What the form receives for the text in the field. */
  unmask: (text: string) => string;
  placeholder: string;
  /** The length of a complete value as the field shows it. */
  maxLength: number;
  keyboard: 'number-pad' | 'default';
};

const digitsOf = (text: string) => text.replace(/\D/g, '');

/** Cuts the characters into groups of these sizes and drops what is left over. */
function group(characters: string, sizes: readonly number[], separator: string): string {
  let rest = characters;
  const groups: string[] = [];
  for (const size of sizes) {
    if (rest === '') break;
    groups.push(rest.slice(0, size));
    rest = rest.slice(size);
  }
  return groups.join(separator);
}

const formatDate = (value: string) => group(digitsOf(value), [2, 2, 4], '/');

/** The form holds the date as the field shows it. */
export const dateMask: InputMask = {
  format: formatDate,
  unmask: formatDate,
  placeholder: 'MM/DD/YYYY',
  maxLength: 10,
  keyboard: 'number-pad',
};

const hexOf = (text: string) => text.replace(/[^0-9a-f]/gi, '').toLowerCase();

export const uuidMask: InputMask = {
  format: (value) => group(hexOf(value), [8, 4, 4, 4, 12], '-'),
  unmask: hexOf,
  placeholder: '00000000-0000-0000-0000-000000000000',
  maxLength: 36,
  keyboard: 'default',
};

/** Groups the digits of a learner reference number. */
export const lrnMask: InputMask = {
  format: (value) => group(digitsOf(value), [6, 2, 4], '-'),
  unmask: digitsOf,
  placeholder: '000000-00-0000',
  maxLength: 14,
  keyboard: 'number-pad',
};

const mobileDigitsOf = (text: string) => digitsOf(text).replace(/^63/, '');

/** Groups a Philippine mobile number; the form receives it with its country code. */
export const phoneMask: InputMask = {
  format: (value) => {
    const digits = mobileDigitsOf(value);
    return digits && `+63 ${group(digits, [3, 3, 4], ' ')}`;
  },
  unmask: (text) => {
    const digits = mobileDigitsOf(text);
    return digits && `+63${digits}`;
  },
  placeholder: '+63 000 000 0000',
  maxLength: 16,
  keyboard: 'number-pad',
};

export const timeMask: InputMask = {
  format: (value) => group(digitsOf(value), [2, 2], ':'),
  unmask: digitsOf,
  placeholder: '00:00',
  maxLength: 5,
  keyboard: 'number-pad',
};

export const MASKS = {
  date: dateMask,
  uuid: uuidMask,
  lrn: lrnMask,
  phone: phoneMask,
  time: timeMask,
} satisfies Record<string, InputMask>;
