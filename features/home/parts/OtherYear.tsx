import { useRouter } from 'expo-router';
import { usePresentation } from '@/presentation/usePresentation';
import { HomeLink, HomeMessage } from './HomeMessage';

/** Stands in place of today's classes while the records of another school year are in view. */
export function OtherYear() {
  const { text } = usePresentation();
  const router = useRouter();
  return (
    <HomeMessage
      title="Viewing another school year"
      body={text(
        'Today’s schedule is available in the current school year. Your saved records remain available in Classes and Reports.',
      )}
    >
      <HomeLink
        label="School Year Settings"
        onPress={() => router.push('/settings?section=school-year')}
      />
    </HomeMessage>
  );
}
