/** What stands between a signed-in teacher and the screens, or the screens themselves. */
export type Gate =
  'onboarding' | 'preparation-error' | 'splash' | 'first-download' | 'workspace-choice' | 'screens';

export type GateInputs = {
  userId: string | null;
  isOnboarded: boolean;
  /** Opening the account's records has failed. */
  hasFailed: boolean;
  /** The account whose records are open. */
  preparedFor: string | null;
  /** The phone holds the account's records. */
  cacheReady: boolean;
  /** The account that is to choose a workspace. */
  choicePendingFor: string | null;
  /** The workspace that was chosen earlier can't be opened any more. */
  isWorkspaceLost: boolean;
  path: string;
};

/** Pages on which a teacher can see what keeps the first download from starting. */
const OPEN_BEFORE_DOWNLOAD = ['/sync', '/sync-review', '/settings', '/login-security', '/devices'];

/** Pages on which a teacher can find the workspace that is missing from the choice. */
const OPEN_BEFORE_CHOICE = ['/sync', '/sync-review', '/join-school'];

export function gateFor(inputs: GateInputs): Gate {
  const { userId, path, cacheReady } = inputs;
  if (userId === null) return 'splash';
  if (!inputs.isOnboarded) return 'onboarding';
  if (inputs.hasFailed) return 'preparation-error';
  if (inputs.preparedFor !== userId) return 'splash';
  if (!cacheReady) return OPEN_BEFORE_DOWNLOAD.includes(path) ? 'screens' : 'first-download';
  const isChoicePending = inputs.choicePendingFor === userId || inputs.isWorkspaceLost;
  return isChoicePending && !OPEN_BEFORE_CHOICE.includes(path) ? 'workspace-choice' : 'screens';
}
