import { isAuthApiError } from '@supabase/supabase-js';
import { Redirect, useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { backendClient } from '@/backend/client';
import { useSessionStore } from '@/backend/session/sessionStore';
import { Announced } from '@/presentation/Announced';
import { Button } from '@/presentation/Button';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { goInside } from '@/screenkit/page/goInside';
import { useHomeAddress } from '@/screenkit/page/useHomeAddress';
import { useToast } from '@/shell/toasts/toastStore';
import { EMAIL_TOAST } from './emailAddress/useEmailChange';
import { AUTH_INSET } from './kit/authInset';
import { type Exchange, exchangeCode, LINK_USED } from './recovery/exchangeCode';
import { useAuthCallbackParams } from './recovery/useAuthCallbackParams';
import { friendlyAuthError } from './service/friendlyAuthError';
import { renewSession } from './service/renewSession';

const MISSING = 'That link is missing its confirmation code. Request a new one.';

/**
 * Looks whether the account has got another address. The link has worked, though its code can be used
 * only on the phone that asked for it, and there only until the session is renewed.
 */
async function lookForEmail(before: string, refusal: Exchange): Promise<Exchange> {
  try {
    const renewed = await renewSession();
    const hasCome = !!renewed?.email && renewed.email.toLowerCase() !== before.toLowerCase();
    return hasCome ? { status: 'exchanged' } : refusal;
  } catch (error) {
    if (isAuthApiError(error)) return refusal;
    return { status: 'unanswered', reason: friendlyAuthError(error).message };
  }
}

/** What the links in confirmation e-mails open. */
export function AuthCallback() {
  const router = useRouter();
  const home = useHomeAddress();
  const { paint, text } = usePresentation();
  const toast = useToast();
  const { code, isRefused, message } = useAuthCallbackParams();
  // A signed-in teacher confirms another address.
  const [userBefore] = useState(() => useSessionStore.getState().session?.user);
  const [outcome, setOutcome] = useState<Exchange | { status: 'waiting' }>({ status: 'waiting' });
  const [tries, setTries] = useState(0);

  const finish = useEffectEvent((found: Exchange) => {
    setOutcome(found);
    if (userBefore && found.status === 'exchanged') {
      toast('Email address updated.', { key: EMAIL_TOAST, tone: 'success' });
    }
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: another try does the same again.
  useEffect(() => {
    if (isRefused || !code) return;
    let isWanted = true;
    async function confirm(given: string): Promise<Exchange> {
      const exchange = await exchangeCode(backendClient(), given);
      const before = userBefore?.email;
      return exchange.status === 'refused' && before ? lookForEmail(before, exchange) : exchange;
    }
    void confirm(code).then((found) => isWanted && finish(found));
    return () => {
      isWanted = false;
    };
  }, [code, isRefused, userBefore, tries]);

  function failure() {
    if (isRefused) return text(LINK_USED);
    if (!code && !message) return text(MISSING);
    return 'reason' in outcome ? text(outcome.reason) : null;
  }
  const reason = failure();
  const isDone = reason === null && (outcome.status === 'exchanged' || !code);
  const showsEmail = isDone && userBefore !== undefined;
  useEffect(() => {
    if (showsEmail) goInside('/email-address');
  }, [showsEmail]);
  if (isDone && !userBefore) return <Redirect href={home} />;
  return (
    <View style={paint(styles.page)}>
      <Announced style={styles.texts}>
        <Text role="heading" style={paint(homeType.figure)}>
          {text(reason === null ? 'Confirming' : 'Link not accepted')}
        </Text>
        <Text style={paint([homeType.detail, styles.body])}>{reason ?? text('One moment.')}</Text>
      </Announced>
      {outcome.status === 'unanswered' && (
        <Button
          label="Try Again"
          variant="ink"
          onPress={() => {
            setOutcome({ status: 'waiting' });
            setTries(tries + 1);
          }}
        />
      )}
      {reason !== null && (
        <Button
          label={userBefore ? 'Back To Home' : 'Back To Sign In'}
          variant="secondary"
          onPress={() => (userBefore ? goInside() : router.replace('/sign-in'))}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    justifyContent: 'center',
    gap: space[6],
    paddingHorizontal: AUTH_INSET,
    backgroundColor: color.surfacePage,
  },
  texts: { gap: space[2] },
  body: { color: color.textSecondary },
});
