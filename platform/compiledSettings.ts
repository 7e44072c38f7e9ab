import type { BuildSettings } from './buildSettings.types';

/** Written into the bundle by the build, which needs each name in full. */
export const compiledSettings: BuildSettings = {
  backendUrl: process.env.EXPO_PUBLIC_BACKEND_URL || 'http://127.0.0.1:54321',
  backendKey: process.env.EXPO_PUBLIC_BACKEND_KEY || 'local-development-key',
  googleWebClientId: process.env.EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID || '',
  supportEmail: process.env.EXPO_PUBLIC_SUPPORT_EMAIL || 'support@elom.example',
  siteUrl: process.env.EXPO_PUBLIC_SITE_URL || 'https://elom.example',
};
