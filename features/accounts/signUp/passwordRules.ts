const RULES: [string, RegExp][] = [
  ['At least 8 characters', /^.{8,}$/s],
  ['A lowercase letter', /[a-z]/],
  ['An uppercase letter', /[A-Z]/],
  ['A digit', /[0-9]/],
  ['A symbol, like ! or #', /[^a-zA-Z0-9]/],
];

/** How strong a password is, by the number of rules that it meets; none counts as one. */
const LEVELS = [
  { label: 'Too weak', tone: 'danger' },
  { label: 'Weak', tone: 'warning' },
  { label: 'Getting there', tone: 'warning' },
  { label: 'Almost', tone: 'warning' },
  { label: 'Strong', tone: 'success' },
] as const;

/** What the meter shows of a password: which rules it meets, and what that amounts to. */
export function passwordStrength(password: string) {
  const rules = RULES.map(([label, rule]) => ({ label, isMet: rule.test(password) }));
  const met = rules.filter(({ isMet }) => isMet).length;
  const level = LEVELS[Math.max(met - 1, 0)] ?? LEVELS[0];
  return { rules, met, ...level };
}
