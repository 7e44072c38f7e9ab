import { useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { chooseSavedAccount, removeSavedAccount } from '@/backend/accounts/accounts';
import { listSavedAccounts, type PhoneAccount } from '@/backend/accounts/savedAccounts';
import { Button } from '@/presentation/Button';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { useSaving } from '@/screenkit/forms/useSaving';
import { useAndroidBack } from '@/screenkit/page/useAndroidBack';
import { useToast } from '@/shell/toasts/toastStore';
import { AuthAlert } from './kit/AuthAlert';
import { AuthScaffold } from './kit/AuthScaffold';
import { backToLanding } from './kit/authDoors';
import { SignUpFootnote } from './kit/SignUpFootnote';
import { AccountRow } from './phoneAccounts/AccountRow';
import { RemovalQuestion } from './phoneAccounts/RemovalQuestion';

/** Lists the accounts that this phone remembers, with the work that each left unsent. */
export function AccountsOnThisPhone() {
  const router = useRouter();
  const toast = useToast();
  const { text } = usePresentation();
  const { rows, hasFailed, readAgain } = useSavedAccounts();
  const [toRemove, setToRemove] = useState<PhoneAccount | null>(null);
  const { busy, failure, clearFailure, save } = useSaving();

  function leave() {
    if (!busy) backToLanding(router);
    return true;
  }
  useAndroidBack(leave);

  const choose = ({ key }: PhoneAccount) =>
    save(
      async () => {
        await chooseSavedAccount(key);
        backToLanding(router);
        return 'left';
      },
      () => ({ message: 'Could not open that account. Please try again.', tone: 'neutral' }),
    );

  function ask(row: PhoneAccount) {
    clearFailure();
    setToRemove(row);
  }

  async function remove({ key, sealed }: PhoneAccount) {
    await save(
      async () => {
        await removeSavedAccount(key);
        setToRemove(null);
        toast(sealed ? 'Unsent work erased from this phone.' : 'Account removed from this phone.');
      },
      () => ({
        message: 'Could not finish removing the account. Please try again.',
        tone: 'neutral',
      }),
    );
    readAgain();
  }

  return (
    <AuthScaffold
      title={`${text('Accounts on')}\n`}
      accent={text('This Phone')}
      subtitle="Each account keeps its own records here. Choose one to sign in."
      onBack={leave}
      backLabel="Back To Welcome"
      busy={busy}
      footer={
        <Button
          label="Sign In With Another Account"
          variant="ink"
          disabled={busy}
          onPress={() => router.push({ pathname: '/sign-in', params: { other: '1' } })}
        />
      }
      footnote={<SignUpFootnote disabled={busy} />}
    >
      {hasFailed && (
        <AuthAlert text="The saved accounts could not be loaded. You can still sign in." />
      )}
      {rows && <AccountList rows={rows} working={busy} onChoose={choose} onRemove={ask} />}
      <RemovalQuestion
        row={toRemove}
        busy={busy}
        failure={failure}
        onConfirm={() => toRemove && void remove(toRemove)}
        onCancel={() => setToRemove(null)}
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
  /** The accounts; none until the first reading has ended, and after one that failed. */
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
