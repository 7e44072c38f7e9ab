import { initialsOf } from '@/domain/people/initials';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { GeneratedAvatar } from './GeneratedAvatar';

export const AVATAR_SIZE = space[8] + space[1];

type InitialsAvatarProps = {
  name: string;
  size?: number;
  /** The ground, in place of the wall that follows from the initials. */
  backgroundColor?: string;
  /** The colour of the letters. */
  color?: string;
};

export function InitialsAvatar({
  name,
  size = AVATAR_SIZE,
  backgroundColor,
  color,
}: InitialsAvatarProps) {
  const { tint } = usePresentation();
  return (
    <GeneratedAvatar
      name={name}
      seed={initialsOf(name)}
      size={size}
      background={backgroundColor && tint(backgroundColor, 'background')}
      foreground={color && tint(color)}
    />
  );
}
