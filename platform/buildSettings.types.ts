export type BuildSettings = {
  /** Address of the hosted backend project. */
  backendUrl: string;
  /** The project's publishable key. */
  backendKey: string;
  /** OAuth web client identifier; empty switches Google sign-in off. */
  googleWebClientId: string;
  supportEmail: string;
  /** Product site, without a slash at the end: "/terms" and "/privacy" lie under it. */
  siteUrl: string;
};
