import { useEffect, useEffectEvent, useState } from 'react';
import { isSameEmail, type SavedAccount } from '@/backend/accounts/savedAccount';
import { readPreservedAccount } from '@/backend/accounts/savedAccounts';
import type { SignInForm } from './useSignInForm';

/**
 * The account whose unsent work waits on this phone, unless the teacher means another one: by
 * choosing so, or by the address in the form.
 */
export function usePreservedAccount(form: SignInForm, wantsOther: boolean) {
  const [preserved, setPreserved] = useState<SavedAccount | null>(null);

  const offer = useEffectEvent((account: SavedAccount) => {
    if (form.email.trim() && !isSameEmail(form.email, account.email)) return;
    form.setEmail(account.email);
    setPreserved(account);
  });

  useEffect(() => {
    if (wantsOther) return;
    let isOpen = true;
    readPreservedAccount().then(
      (found) => isOpen && found?.account && offer(found.account),
      // Without an answer the ordinary form signs any account in.
      () => {},
    );
    return () => {
      isOpen = false;
    };
  }, [wantsOther]);

  return { account: wantsOther ? null : preserved, chooseOther: () => setPreserved(null) };
}
