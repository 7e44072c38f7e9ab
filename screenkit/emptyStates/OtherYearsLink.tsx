import { useRouter } from 'expo-router';
import { useSession } from '@/backend/session/sessionStore';
import { TextLink } from '@/presentation/TextLink';
import { useTeacherClasses } from '@/records/classes/useTeacherClasses';

/** Leads from a list without records to those of another school year, if the workspace has one. */
export function OtherYearsLink() {
  const router = useRouter();
  const { schoolYears } = useTeacherClasses(useSession()?.user?.id ?? null);
  if (schoolYears.length < 2) return null;
  return (
    <TextLink
      label="School Year Settings"
      onPress={() => router.push('/settings?section=school-year')}
    />
  );
}
