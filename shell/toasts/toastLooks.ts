import type { IconName } from '@/presentation/Icon';
import { color, toastSurface } from '@/presentation/tokens/colours';
import type { Toast, ToastTone } from './toastStore';

export type ToastLook = {
  /** The icon; without one, a grip stands in its place. */
  icon?: IconName;
  iconColour: string;
  fill: string;
  border: string;
};

const SUCCESS: ToastLook = {
  icon: 'present',
  iconColour: color.successText,
  fill: toastSurface.success,
  border: color.successBorder,
};
const URGENT = { iconColour: color.dangerText, border: color.dangerBorder };

const LOOKS: Record<ToastTone, ToastLook> = {
  neutral: {
    iconColour: color.textSecondary,
    fill: toastSurface.neutral,
    border: color.borderStrong,
  },
  success: SUCCESS,
  ok: SUCCESS,
  info: {
    icon: 'info',
    iconColour: color.infoText,
    fill: toastSurface.info,
    border: color.infoBorder,
  },
  warning: { ...URGENT, icon: 'at-risk', fill: toastSurface.warning },
  error: { ...URGENT, icon: 'risk-critical', fill: toastSurface.error },
  offline: { ...URGENT, icon: 'offline', fill: toastSurface.offline },
};

const STARRED: ToastLook = {
  icon: 'star',
  iconColour: color.warningText,
  fill: toastSurface.starred,
  border: color.warningBorder,
};

export function lookOf({ tone, icon }: Pick<Toast, 'tone' | 'icon'>): ToastLook {
  if (icon === 'star') return STARRED;
  const look = LOOKS[tone];
  return icon ? { ...look, icon } : look;
}
