import { useFocusEffect } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type ReturningAccount, readReturningAccount } from '@/backend/accounts/savedAccounts';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { BrandWordmark } from './kit/BrandWordmark';
import { ReturningAccountScreen } from './landing/ReturningAccountScreen';
import { WelcomeScreen } from './landing/WelcomeScreen';

type Reading = 'failed' | ReturningAccount | null;

/** The first screen of a signed-out phone: it greets the account that was used last, if any. */
export function Landing() {
  /** What the phone knows of its accounts; undefined until the first reading has ended. */
  const [reading, setReading] = useState<Reading>();

  // Each time, since accounts are chosen and removed on another screen.
  useFocusEffect(() => {
    let isFocused = true;
    const show = (result: Reading) => isFocused && setReading(result);
    readReturningAccount().then(show, () => show('failed'));
    return () => {
      isFocused = false;
    };
  });

  if (reading === undefined) return <Opening />;
  if (reading === null) return <WelcomeScreen />;
  if (reading === 'failed') return <ReturningAccountScreen account={null} readError />;
  const { account, loginEnded, chooser } = reading;
  return (
    <ReturningAccountScreen
      key={account?.email}
      account={account}
      readError={false}
      loginEnded={loginEnded}
      chooser={chooser}
    />
  );
}

function Opening() {
  const { paint } = usePresentation();
  return (
    <View style={paint(styles.opening)}>
      <BrandWordmark width={space[24] + space[6]} label="ELOM" />
    </View>
  );
}

const styles = StyleSheet.create({
  opening: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.surfacePage,
  },
});
