import { create } from 'zustand';
import { openTestDoor } from '@/platform/testDoor';
import type { IconName } from '@/presentation/Icon';

export const TOAST_LIMIT = 3;

export type ToastTone = 'neutral' | 'success' | 'ok' | 'info' | 'warning' | 'error' | 'offline';

export type ToastOptions = {
  tone?: ToastTone;
  description?: string;
  /** A newer toast with the same key takes the place of the older one. */
  key?: string;
  icon?: IconName;
  iconFilled?: boolean;
  action?: { label: string; onPress: () => unknown };
  /** A toast that no longer applies is not shown, and leaves when it is showing. */
  validity?: {
    isValid: () => boolean | undefined;
    subscribe: (listener: () => void) => () => void;
  };
};

export type ActionState = 'idle' | 'running' | 'failed' | 'retrying';

export type Toast = Omit<ToastOptions, 'tone'> & {
  id: number;
  message: string;
  tone: ToastTone;
  /** Outlives the card, which is drawn anew as the cards begin or cease to scroll. */
  actionState: ActionState;
};

type ToastState = {
  /** The toasts that show, the newest first. */
  toasts: Toast[];
  show: (message: string, options?: ToastOptions | ToastTone) => void;
  setActionState: (id: number, actionState: ActionState) => void;
  dismiss: (id?: number) => void;
  dismissKey: (key: string) => void;
  dismissMany: (ids: readonly number[]) => void;
};

let lastId = 0;

export const useToastStore = create<ToastState>((set, get) => ({
  toasts: [],
  show(message, given = {}) {
    const options = typeof given === 'string' ? { tone: given } : given;
    const text = message.trim();
    if (!isToastValid(options) || text === '') return;
    const record = {
      ...options,
      message: text,
      description: options.description?.trim() || undefined,
      tone: options.tone ?? 'neutral',
      key: options.key || undefined,
      actionState: 'idle' as const,
    };
    const { toasts } = get();
    if (toasts.some((toast) => saysTheSame(toast, record))) return;
    lastId += 1;
    const others = record.key ? toasts.filter((toast) => toast.key !== record.key) : toasts;
    set({ toasts: [{ ...record, id: lastId }, ...others].slice(0, TOAST_LIMIT) });
  },
  setActionState: (id, actionState) =>
    set(({ toasts }) => ({
      toasts: toasts.map((toast) => (toast.id === id ? { ...toast, actionState } : toast)),
    })),
  dismiss: (id) =>
    set(({ toasts }) => ({
      toasts: id === undefined ? [] : toasts.filter((toast) => toast.id !== id),
    })),
  dismissKey(key) {
    const { toasts } = get();
    const others = toasts.filter((toast) => toast.key !== key);
    // Screens clear their news whenever it may have changed: mostly there is none.
    if (others.length < toasts.length) set({ toasts: others });
  },
  dismissMany: (ids) =>
    set(({ toasts }) => ({ toasts: toasts.filter((toast) => !ids.includes(toast.id)) })),
}));

openTestDoor('toasts', useToastStore);

/** The `show` of the toast store, for screens and components. */
export function useToast() {
  return useToastStore((state) => state.show);
}

export function isToastValid({ validity }: Pick<ToastOptions, 'validity'>): boolean {
  try {
    return validity?.isValid() ?? true;
  } catch {
    // A check that can't answer speaks of a record that is gone.
    return false;
  }
}

function saysTheSame(shown: Toast, next: Omit<Toast, 'id'>): boolean {
  return (
    shown.key === next.key &&
    shown.message === next.message &&
    shown.description === next.description &&
    plainTone(shown.tone) === plainTone(next.tone) &&
    shown.icon === next.icon &&
    (shown.iconFilled ?? false) === (next.iconFilled ?? false) &&
    shown.action?.label === next.action?.label &&
    shown.action?.onPress === next.action?.onPress
  );
}

function plainTone(tone: ToastTone): ToastTone {
  return tone === 'ok' ? 'success' : tone;
}
