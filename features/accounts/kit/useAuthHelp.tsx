import { useState } from 'react';
import { buildSettings } from '@/platform/buildSettings';
import { links } from '@/platform/links';
import { AlertModal } from '@/screenkit/questions/AlertModal';

const HELP = {
  'sign-in': {
    title: 'Trouble signing in?',
    message:
      'Use the email your account was created with. If you forgot your password, choose Forgot password to get a reset link. For anything else, email ELOM support.',
  },
  'sign-up': {
    title: 'Need help signing up?',
    message:
      'ELOM sends a 6-digit code to the email you enter. If it does not arrive within a few minutes, check your spam folder or request a new code. For anything else, email ELOM support.',
  },
  reset: {
    title: 'Need help resetting your password?',
    message:
      'Use the email your account was created with. The reset link expires in five minutes, so open it soon. For anything else, email ELOM support.',
  },
};

export type AuthHelpDoor = keyof typeof HELP;

const MAIL_LINK = `mailto:${buildSettings.supportEmail}?subject=${encodeURIComponent('Help with ELOM')}`;

/** The help of a signed-out screen, which draws `modal` and opens it with `open`. */
export function useAuthHelp(door: AuthHelpDoor) {
  const [isOpen, setIsOpen] = useState(false);
  const close = () => setIsOpen(false);

  function writeToSupport() {
    close();
    // A phone without a mail app has nothing to show; the dialog named the way already.
    links.open(MAIL_LINK).catch(() => {});
  }
  return {
    open: () => setIsOpen(true),
    modal: (
      <AlertModal
        {...HELP[door]}
        visible={isOpen}
        primaryLabel="Email Support"
        onPrimary={writeToSupport}
        secondaryLabel="Close"
        onSecondary={close}
      />
    ),
  };
}
