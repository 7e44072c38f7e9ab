type NamedClass = { subjectName: string; sectionLabel: string };

/** A class in one line, as the teacher tells it from the others. */
export const classTitle = ({ subjectName, sectionLabel }: NamedClass) =>
  `${subjectName} · ${sectionLabel}`;
