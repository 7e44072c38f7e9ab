import { space } from '@/presentation/tokens/sizes';
import { PhotoAvatar } from './PhotoAvatar';

type TeacherAvatarProps = { name: string; uri?: string | null; size?: number };

/** A teacher's photo, or else the initials, in a ring. */
export function TeacherAvatar({ name, uri, size = space[10] }: TeacherAvatarProps) {
  return <PhotoAvatar name={name} uri={uri} size={size} ringed />;
}
