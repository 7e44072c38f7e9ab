import { StyleSheet, Text, View } from 'react-native';
import { Announced } from '@/presentation/Announced';
import { Button } from '@/presentation/Button';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { Card } from '@/screenkit/cards/Card';
import { ErrorSpot } from '@/screenkit/forms/ErrorSpot';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Callout } from '@/screenkit/notices/Callout';
import { Note } from '@/screenkit/notices/Note';
import { Revealed } from '@/screenkit/page/Revealed';
import { Screen } from '@/screenkit/page/Screen';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { useEmailChange } from './emailAddress/useEmailChange';
import { EmailField } from './kit/EmailField';

/** Shows the account's address, and asks to move the account to another one. */
export function EmailAddress() {
  const { paint, text, format } = usePresentation();
  const back = useBackOr('/profile');
  const change = useEmailChange();

  return (
    <Screen
      header={
        <ScreenHeader title={text('Email address')} onBack={back} backLabel="Back To Profile" />
      }
      footer={
        <Button
          label="Send confirmation"
          variant="ink"
          loading={change.isSending}
          disabled={change.typed.trim() === '' || change.isChecking}
          onPress={() => void change.send()}
        />
      }
    >
      <View style={styles.page}>
        <Announced style={styles.address}>
          <Card style={styles.current}>
            <Text style={paint(homeType.body)}>{text('Current email address')}</Text>
            <Text selectable style={paint(homeType.rowTitle)}>
              {change.current}
            </Text>
          </Card>
          {change.awaited && (
            <Callout
              icon="email-sent"
              title="Check your email"
              action={
                <Button
                  label="Check confirmation"
                  variant="neutral"
                  size="md"
                  loading={change.isChecking}
                  disabled={change.isSending}
                  onPress={() => void change.checkConfirmation()}
                />
              }
            >
              {format(
                'A change to {0} is awaiting confirmation. Follow the confirmation links sent to your email addresses, then return to ELOM.',
                [change.awaited],
              )}
            </Callout>
          )}
        </Announced>
        <ErrorSpot spots={change.spots} field="email">
          <EmailField
            label="New email address"
            placeholder={text('Enter your email address')}
            value={change.typed}
            onChangeText={change.setTyped}
            error={change.problem}
            editable={!change.busy}
            returnKeyType="done"
            onSubmitEditing={() => void change.send()}
          />
        </ErrorSpot>
        <Note icon="account-security">
          Your current email stays in use until the change is confirmed. Your classes and saved
          records stay with this account.
        </Note>
        {change.failure && (
          <Revealed>
            <Callout tone="danger" title="Could not update email">
              {change.failure}
            </Callout>
          </Revealed>
        )}
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { gap: space[5] },
  address: { gap: space[4] },
  current: { gap: space[1] },
});
