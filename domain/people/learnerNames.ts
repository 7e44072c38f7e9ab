/** The parts of a learner's name. A school's roster may have blanks where one is missing. */
type NameParts = {
  firstName: string;
  middleName: string | null;
  lastName: string;
  suffix: string | null;
};

const joined = (parts: readonly (string | null)[]) =>
  parts
    .map((part) => part?.trim())
    .filter(Boolean)
    .join(' ');

/** "Juan Santos Dela Cruz Jr." */
export const fullName = ({ firstName, middleName, lastName, suffix }: NameParts): string =>
  joined([firstName, middleName, lastName, suffix]);

/** "Juan S." */
export function givenName({
  firstName,
  middleName,
}: Pick<NameParts, 'firstName' | 'middleName'>): string {
  const initial = middleName?.trim().charAt(0).toUpperCase();
  return joined([firstName, initial ? `${initial}.` : null]);
}

/** "Dela Cruz Jr." */
export const familyName = ({ lastName, suffix }: Pick<NameParts, 'lastName' | 'suffix'>): string =>
  joined([lastName, suffix]);

/** The name as lists show it: "Dela Cruz Jr., Juan". */
export const listedName = (name: Pick<NameParts, 'firstName' | 'lastName' | 'suffix'>): string =>
  `${familyName(name)}, ${name.firstName}`;
