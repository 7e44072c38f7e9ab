/** The steps of the wizard, in order. */
export const ADD_CLASS_STEPS = [
  { key: 'subject', label: 'Subject' },
  { key: 'learners', label: 'Learners' },
  { key: 'grading', label: 'Grading' },
  { key: 'schedule', label: 'Schedule' },
  { key: 'review', label: 'Review' },
] as const;

export const LAST_STEP = ADD_CLASS_STEPS.length - 1;
