import { buildSettings } from './buildSettings';
import type { GoogleAccounts, GoogleChoice } from './googleAccounts.types';

/** What is used of the package, whose types for the browser differ from those for the phone. */
type Service = {
  statusCodes: Record<'SIGN_IN_CANCELLED' | 'IN_PROGRESS' | 'PLAY_SERVICES_NOT_AVAILABLE', string>;
  GoogleSignin: {
    configure: (options: { webClientId: string }) => void;
    hasPlayServices: () => Promise<boolean>;
    signIn: () => Promise<
      { type: 'success'; data: { idToken: string | null } } | { type: 'cancelled' }
    >;
    signOut: () => Promise<null>;
  };
};

let service: Service | undefined;

/** Builds without the phone's part of the package fail at its import: it waits until it is needed. */
function loadService(): Service {
  if (!service) {
    service = require('@react-native-google-signin/google-signin') as Service;
    service.GoogleSignin.configure({ webClientId: buildSettings.googleWebClientId });
  }
  return service;
}

export const googleAccounts: GoogleAccounts = {
  isConfigured: buildSettings.googleWebClientId !== '',
  async choose() {
    const { GoogleSignin, statusCodes } = loadService();
    const statuses: Record<string, GoogleChoice> = {
      [statusCodes.SIGN_IN_CANCELLED]: { status: 'cancelled' },
      [statusCodes.IN_PROGRESS]: { status: 'in-progress' },
      [statusCodes.PLAY_SERVICES_NOT_AVAILABLE]: { status: 'no-play-services' },
      10: { status: 'unknown-build' },
      DEVELOPER_ERROR: { status: 'unknown-build' },
    };
    try {
      await GoogleSignin.hasPlayServices();
      const answer = await GoogleSignin.signIn();
      if (answer.type === 'cancelled') return { status: 'cancelled' };
      return { status: 'chosen', idToken: answer.data.idToken };
    } catch (failure) {
      const known = statuses[String((failure as { code?: unknown } | null)?.code)];
      if (known) return known;
      throw failure;
    }
  },
  async signOut() {
    await loadService().GoogleSignin.signOut();
  },
};
