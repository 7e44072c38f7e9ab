import { avatarUrl } from './profilePhoto';
import { useSession } from './sessionStore';

export type TeacherIdentity = { name: string; email: string | null; uri: string | null };

const textOrNone = (value: unknown) => (typeof value === 'string' && value ? value : null);

export function useTeacherIdentity(): TeacherIdentity {
  const user = useSession()?.user;
  return {
    name: textOrNone(user?.user_metadata?.full_name) ?? 'Teacher',
    email: textOrNone(user?.email),
    uri: avatarUrl(textOrNone(user?.user_metadata?.avatar_path)),
  };
}
