import { useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { chooseSavedAccount, removeSavedAccount } from '@/backend/accounts/accounts';
import { listSavedAccounts, type PhoneAccount } from '@/backend/accounts/savedAccounts';
import { Button } from '@/presentation/Button';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { useHardwareBack } from '@/screenkit/page/useHardwareBack';
import { useToast } from '@/shell/toasts/toastStore';
import { AuthAlert } from './kit/AuthAlert';
import { AuthScaffold } from './kit/AuthScaffold';
import { backToLanding } from './kit/authDoors';
import { SignUpFootnote } from './kit/SignUpFootnote';
import { AccountRow } from './phoneAccounts/AccountRow';
import { RemovalQuestion } from './phoneAccounts/RemovalQuestion';

const REMOVAL_FAILED = 'Could not finish removing the account. Please try again.';

/** Lists the accounts that this phone remembers, with the work that each left unsent. */
export function AccountsOnThisPhone() {
  const router = useRouter();
  const toast = useToast();
  const { text } = usePresentation();
  const { rows, hasFailed, readAgain } = useSavedAccounts();
  const [toRemove, setToRemove] = useState<PhoneAccount | null>(null);
  const [problem, setProblem] = useState<string | null>(null);
  const [working, setWorking] = useState(false);

  function leave() {
    if (!working) backToLanding(router);
    return true;
  }
  useHardwareBack(leave);

  async function choose({ key }: PhoneAccount) {
    setWorking(true);
    try {
      await chooseSavedAccount(key);
      backToLanding(router);
    } catch {
      toast('Could not open that account. Please try again.');
    }
    setWorking(false);
  }

  function ask(row: PhoneAccount | null) {
    setProblem(null);
    setToRemove(row);
  }

  async function remove({ key, sealed }: PhoneAccount) {
    setWorking(true);
    setProblem(null);
    try {
      await removeSavedAccount(key);
      setToRemove(null);
      toast(sealed ? 'Unsent work erased from this phone.' : 'Account removed from this phone.');
    } catch {
      setProblem(REMOVAL_FAILED);
      toast(REMOVAL_FAILED);
    }
    readAgain();
    setWorking(false);
  }

  return (
    <AuthScaffold
      title={`${text('Accounts on')}\n`}
      accent={text('This Phone')}
      subtitle="Each account keeps its own records here. Choose one to sign in."
      onBack={leave}
      backLabel="Back To Welcome"
      busy={working}
      footer={
        <Button
          label="Sign In With Another Account"
          variant="ink"
          disabled={working}
          onPress={() => router.push({ pathname: '/sign-in', params: { other: '1' } })}
        />
      }
      footnote={<SignUpFootnote disabled={working} />}
    >
      {hasFailed && (
        <AuthAlert text="The saved accounts could not be loaded. You can still sign in." />
      )}
      {rows && <AccountList rows={rows} working={working} onChoose={choose} onRemove={ask} />}
      <RemovalQuestion
        row={toRemove}
        busy={working}
        problem={problem}
        onConfirm={() => toRemove && void remove(toRemove)}
        onCancel={() => ask(null)}
      />
    </AuthScaffold>
  );
}

type AccountListProps = {
  rows: PhoneAccount[];
  working: boolean;
  onChoose: (row: PhoneAccount) => void;
  onRemove: (row: PhoneAccount) => void;
};

function AccountList({ rows, working, onChoose, onRemove }: AccountListProps) {
  const { paint, text } = usePresentation();
  if (rows.length === 0) {
    return <Text style={paint(homeType.body)}>{text('No accounts are saved on this phone.')}</Text>;
  }
  return (
    <View style={styles.list}>
      {rows.map((row) => (
        <AccountRow
          key={row.key}
          row={row}
          disabled={working}
          onChoose={() => onChoose(row)}
          onRemove={() => onRemove(row)}
        />
      ))}
    </View>
  );
}

type Reading = {
  /** None until the first reading has ended, and after one that failed. */
  rows: PhoneAccount[] | null;
  hasFailed: boolean;
};

function useSavedAccounts() {
  const [reading, setReading] = useState<Reading>({ rows: null, hasFailed: false });

  function read() {
    listSavedAccounts().then(
      (rows) => setReading({ rows, hasFailed: false }),
      () => setReading({ rows: null, hasFailed: true }),
    );
  }
  const readOnOpening = useEffectEvent(read);
  useEffect(() => readOnOpening(), []);

  return { ...reading, readAgain: read };
}

const styles = StyleSheet.create({ list: { gap: space[3] } });
