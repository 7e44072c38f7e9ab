import { useStudentAvatars } from '@/backend/avatars/studentAvatarStore';
import { initialsOf } from '@/domain/people/initials';
import { readStudentAvatar } from '@/domain/people/studentAvatar';
import { usePresentation } from '@/presentation/usePresentation';
import { GeneratedAvatar } from './GeneratedAvatar';
import { AVATAR_SIZE } from './InitialsAvatar';

type TintedAvatarProps = {
  name: string;
  studentId?: string | null;
  size?: number;
  /** The ground behind the initials of a learner without a look of their own. */
  backgroundColor?: string;
  /** The colour of these initials. */
  color?: string;
};

/** A learner's avatar: the look that the teacher chose, or else initials on the learner's own wall. */
export function TintedAvatar({
  name,
  studentId,
  size = AVATAR_SIZE,
  backgroundColor,
  color,
}: TintedAvatarProps) {
  const { tint } = usePresentation();
  const stored = useStudentAvatars(({ configs }) => (studentId ? configs.get(studentId) : null));
  const look = readStudentAvatar(stored);

  if (look) {
    return (
      <GeneratedAvatar name={name} seed={look.seed} size={size} style="personas" wall={look.wall} />
    );
  }
  return (
    <GeneratedAvatar
      name={name}
      seed={studentId || initialsOf(name)}
      size={size}
      background={backgroundColor && tint(backgroundColor, 'background')}
      foreground={color && tint(color)}
    />
  );
}
