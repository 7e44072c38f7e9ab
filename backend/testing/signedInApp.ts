import type { PhoneStorage } from './phoneStorage';
import type { School } from './school';
import type { Credentials } from './teacherAccounts';

/** The app as its shell runs it: it follows the session and opens the records of who signs in. */
export async function openApp(school: School, storage: PhoneStorage) {
  const phone = school.bootPhone(storage);
  const { accounts, useSessionStore, useNotificationStore, useConnectivityStore } = phone;
  const done: string[] = [];
  const note = (what: string) => async () => void done.push(what);
  phone.provideAccountServices({
    dismissToasts: note('toasts'),
    clearActivity: () => useNotificationStore.getState().clear(),
    stopActivityPersistence: phone.stopActivityPersistence,
    stopSearchHistoryPersistence: phone.stopSearchHistoryPersistence,
    clearSearchHistory: phone.clearSearchHistory,
    cancelClassReminders: note('reminders'),
    clearReminderPrefs: note('reminder preferences'),
    dismissNoticeAlerts: () => Promise.reject(new Error('The phone refuses.')),
  });
  phone.initSessionListener();

  const prepare = (userId: string) =>
    accounts.prepareLocalUserData(userId, () => useConnectivityStore.getState().prepare(userId));

  return Object.assign(phone, {
    /** What the shell was asked to do. */
    done,
    userId: () => useSessionStore.getState().session?.user.id ?? '',

    async signIn(credentials: Credentials): Promise<string> {
      const { data, error } = await phone.backendClient().auth.signInWithPassword(credentials);
      if (error) throw error;
      await prepare(data.user.id);
      return data.user.id;
    },

    /** Goes on with the session that the phone keeps. */
    async resume(): Promise<void> {
      const { data } = await phone.backendClient().auth.getSession();
      if (!data.session) throw new Error('This phone keeps no session.');
      useSessionStore.getState().setSession(data.session);
      await prepare(data.session.user.id);
    },

    /** Signs out on this phone and waits until the records are closed. */
    async signOut(): Promise<void> {
      await phone.backendClient().auth.signOut({ scope: 'local' });
      await phone.savedAccounts.listSavedAccounts();
    },

    sync: () => useConnectivityStore.getState().sync(),
  });
}

export type App = Awaited<ReturnType<typeof openApp>>;
