import { create } from 'zustand';
import type { DeliveryChannel, DeliverySchedule } from '@/domain/messages/queueRequests';
import { isObject } from '@/domain/parseJson';
import { makeRevertingSetting } from './revertingSetting';

type Channels = Record<DeliveryChannel, boolean>;

export type DefaultTiming = Exclude<DeliverySchedule, 'custom'>;

type MessageDelivery = { report: Channels; alert: Channels; timing: DefaultTiming };

type MessageDeliveryState = MessageDelivery & {
  error: string | null;
  /** Switches a channel on or off; the last one of a group stays on. */
  setChannel: (group: 'report' | 'alert', channel: DeliveryChannel, on: boolean) => void;
  setTiming: (timing: DefaultTiming) => void;
  clear: () => Promise<void>;
};

const DEFAULTS: MessageDelivery = {
  report: { email: true, sms: false },
  alert: { email: true, sms: true },
  timing: 'now',
};

function channelsFrom(stored: unknown, defaults: Channels): Channels {
  if (!isObject(stored)) return defaults;
  const channels = { email: stored.email === true, sms: stored.sms === true };
  return channels.email || channels.sms ? channels : defaults;
}

/** The channels and the timing with which a new message to guardians starts. */
export const useMessageDeliveryPrefs = create<MessageDeliveryState>((set, get) => {
  const setting = makeRevertingSetting<MessageDelivery>({
    key: 'elom.message-delivery',
    defaults: DEFAULTS,
    failure: 'Could not save message delivery settings. Please try again.',
    publish: set,
  });
  const change = (next: Partial<MessageDelivery>) => {
    const { report, alert, timing } = get();
    setting.change({ report, alert, timing, ...next });
  };

  void setting.read((text) => {
    if (text === null) return null;
    const stored: unknown = JSON.parse(text);
    if (!isObject(stored)) return DEFAULTS;
    return {
      report: channelsFrom(stored.report, DEFAULTS.report),
      alert: channelsFrom(stored.alert, DEFAULTS.alert),
      timing: stored.timing === 'next_window' ? 'next_window' : 'now',
    };
  });

  return {
    ...DEFAULTS,
    error: null,
    setChannel(group, channel, on) {
      const channels = { ...get()[group], [channel]: on };
      if (channels.email || channels.sms) change({ [group]: channels });
    },
    setTiming: (timing) => change({ timing }),
    clear: setting.clear,
  };
});
