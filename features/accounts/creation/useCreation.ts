import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { friendlyAuthError } from '../service/friendlyAuthError';
import { createAccount, type TaskId, type TaskState } from './createAccount';
import { handover } from './handover';

/** Creates the account while its screen is open, and again when asked to after a failure. */
export function useCreation(userId: string) {
  // Forgotten as soon as the account is finished, and with this screen.
  const [account, setAccount] = useState(handover.see);
  const [asksSchool] = useState(account?.mode === 'school' && Boolean(account.joinCode));
  const [states, setStates] = useState<Partial<Record<TaskId, TaskState>>>({});
  const [failure, setFailure] = useState<string | null>(null);
  const [schoolName, setSchoolName] = useState<string | null>(null);
  /** The run under way. */
  const current = useRef<object | null>(null);

  async function run() {
    if (current.current) return;
    const own = {};
    current.current = own;
    setFailure(null);
    const problem = await createAccount({
      userId,
      account,
      isWanted: () => current.current === own,
      mark: (task, state) => setStates((last) => ({ ...last, [task]: state })),
      onRequested: setSchoolName,
    }).catch((unforeseen: unknown) => friendlyAuthError(unforeseen).message);
    if (current.current !== own) return;
    current.current = null;
    setFailure(problem);
    if (problem === null) setAccount(null);
  }
  const stop = () => {
    current.current = null;
  };

  const start = useEffectEvent(() => void run());
  useEffect(() => {
    handover.forget();
    start();
    return () => {
      current.current = null;
    };
  }, []);

  return { states, failure, schoolName, asksSchool, run, stop };
}
