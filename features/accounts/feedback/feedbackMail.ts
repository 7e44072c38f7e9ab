/** What can be reported, in the order in which the page and the mail name it. */
export const PROBLEMS = [
  { value: 'experience', label: 'Poor experience' },
  { value: 'records-lost', label: 'Records disappeared' },
  { value: 'sync', label: 'Sync problems' },
  { value: 'crash', label: 'Lags or crashes' },
  { value: 'account', label: 'Account issues' },
  { value: 'suggestion', label: 'Feature suggestions' },
  { value: 'other', label: 'Something else' },
] as const;

export type Problem = (typeof PROBLEMS)[number]['value'];

type Feedback = {
  problems: ReadonlySet<Problem>;
  /** The place in the app, by its English name. */
  place?: string;
  description: string;
};

/** The address that opens a mail to support, in English whatever the app's language. */
export function feedbackMail(feedback: Feedback, supportEmail: string, version: string): string {
  const chosen = PROBLEMS.filter(({ value }) => feedback.problems.has(value));
  const body = [
    `Problem: ${chosen.map(({ label }) => label).join(', ')}`,
    ...(feedback.place ? [`Where: ${feedback.place}`] : []),
    '',
    feedback.description.trim(),
    '',
    '—',
    `ELOM ${version} · android`,
  ].join('\n');
  return `mailto:${supportEmail}?subject=${encode(`ELOM feedback (${version})`)}&body=${encode(body)}`;
}

/** The field's limit can cut an emoji in two, and half of one can't be encoded. */
const encode = (text: string) => encodeURIComponent(text.replace(/\p{Surrogate}/gu, '\uFFFD'));
