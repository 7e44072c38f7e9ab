import { usePresentation } from '@/presentation/usePresentation';
import type { StructureAuthority } from '@/records/school/structureAuthority';
import { Note } from '@/screenkit/notices/Note';

type MissingStructureNoteProps = {
  authority: StructureAuthority;
  loading: boolean;
  /** What there is none of, in English. */
  what: 'subjects' | 'sections' | 'grade levels';
  title: string;
};

/** Stands where a school has nothing to choose from on this phone. */
export function MissingStructureNote({
  authority,
  loading,
  what,
  title,
}: MissingStructureNoteProps) {
  const { text, format } = usePresentation();
  if (loading) return <Note>{format("Loading this school's {0}…", [text(what)])}</Note>;
  const reason =
    authority === 'unknown'
      ? 'This school has not finished syncing to this device, so its {0} are not here yet. Sync, then add the class.'
      : 'Your school administrator adds {0} in the ELOM portal. They appear here on your next sync.';
  return <Note title={title}>{format(reason, [text(what)])}</Note>;
}
