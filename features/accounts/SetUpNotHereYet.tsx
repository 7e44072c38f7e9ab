import { useRouter } from 'expo-router';
import { StyleSheet, Text } from 'react-native';
import { useSetOnboarding } from '@/backend/session/sessionStore';
import { color } from '@/presentation/tokens/colours';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { useSaving } from '@/screenkit/forms/useSaving';
import { useHardwareBack } from '@/screenkit/page/useHardwareBack';
import { AuthScaffold } from './kit/AuthScaffold';
import { backToLanding } from './kit/authDoors';
import { endSessionHere } from './service/endSessionHere';

/**
 * Stands where accounts are set up until those screens arrive. An account that is not finished must
 * not keep the app to itself, so leaving signs it out.
 */
export function SetUpNotHereYet({ title }: { title: string }) {
  const router = useRouter();
  const setOnboarding = useSetOnboarding();
  const { paint } = usePresentation();
  const { busy, save } = useSaving();

  function leave() {
    void save(async () => {
      await endSessionHere();
      setOnboarding(false);
      backToLanding(router);
      return 'left';
    }, 'Could not go back. Please try again.');
    return true;
  }
  useHardwareBack(leave);

  return (
    <AuthScaffold title={title} onBack={leave} backLabel="Back To Welcome" busy={busy}>
      <Text style={paint(styles.sentence)}>This screen is not here yet.</Text>
    </AuthScaffold>
  );
}

const styles = StyleSheet.create({
  sentence: { ...typeface('sansRegular', 'base', 'normal'), color: color.textSecondary },
});
