/** What an archived class allows, and how it comes back. */
export const archivedNote = ({ accessMode }: { accessMode: string }) =>
  accessMode === 'teacher_managed'
    ? 'This class is archived. Choose Restore Class from the More menu to restore it.'
    : 'This class is archived. Its records stay readable here.';
