/** Orders names as people look them up: "Grade 9" before "Grade 10", "Niño" beside "Nino". */
export const compareTexts = new Intl.Collator(undefined, { numeric: true, sensitivity: 'base' })
  .compare;
