import { NamedGroup } from '@/presentation/NamedGroup';
import { SettingsChoice } from '@/presentation/settings/SettingsChoice';
import { SettingsRow } from '@/presentation/settings/SettingsRow';
import { SettingsGroup, SettingsRows } from '@/presentation/settings/SettingsRows';
import { usePresentation } from '@/presentation/usePresentation';
import {
  type DefaultTiming,
  useMessageDeliveryPrefs,
} from '@/records/preferences/messageDeliveryStore';
import { Toggle } from '@/screenkit/forms/Toggle';
import { Note } from '@/screenkit/notices/Note';
import { Page } from './Page';
import { sectionAddress } from './sections';
import { useFailureToasts } from './useFailureToasts';

const CHANNELS = [
  { channel: 'email', label: 'Email' },
  { channel: 'sms', label: 'SMS' },
] as const;

const TIMINGS: { value: DefaultTiming; label: string; description: string }[] = [
  {
    value: 'now',
    label: 'Queue Now',
    description: 'Messages are queued as soon as you send them.',
  },
  {
    value: 'next_window',
    label: 'Next Delivery Window',
    description: 'Messages wait for tomorrow at 8:00 AM Philippine Time.',
  },
];

const errorOf = ({ error }: { error: string | null }) => error;

/** The values with which a new message to guardians starts. */
export function DeliverySettings() {
  const { text } = usePresentation();
  const timing = useMessageDeliveryPrefs((state) => state.timing);
  const setTiming = useMessageDeliveryPrefs((state) => state.setTiming);
  useFailureToasts(useMessageDeliveryPrefs, errorOf);

  return (
    <Page title="Message Delivery" parent={sectionAddress('workspace')}>
      <SettingsGroup
        label="Academic reports"
        description="The channels a new report starts with."
      />
      <Channels kind="report" />
      <SettingsGroup label="At-risk alerts" description="The channels a new alert starts with." />
      <Channels kind="alert" />
      <SettingsGroup
        label="Delivery timing"
        description="When a new message is scheduled to go out."
      />
      <NamedGroup label={text('Delivery timing')}>
        <SettingsRows>
          {TIMINGS.map(({ value, ...choice }) => (
            <SettingsChoice
              key={value}
              {...choice}
              selected={timing === value}
              onPress={() => setTiming(value)}
            />
          ))}
        </SettingsRows>
      </NamedGroup>
      <Note>
        These are starting choices. You can change them in each message. ELOM always checks consent,
        opt-out and each contact’s channel before queueing.
      </Note>
    </Page>
  );
}

function Channels({ kind }: { kind: 'report' | 'alert' }) {
  const channels = useMessageDeliveryPrefs((state) => state[kind]);
  const setChannel = useMessageDeliveryPrefs((state) => state.setChannel);
  const isOnlyOne = channels.email !== channels.sms;
  return (
    <SettingsRows>
      {CHANNELS.map(({ channel, label }) => {
        const isLocked = isOnlyOne && channels[channel];
        return (
          <SettingsRow
            key={channel}
            icon={channel}
            label={label}
            subtitle={isLocked ? 'At least one channel stays on' : undefined}
            trailing={
              <Toggle
                label={label}
                value={channels[channel]}
                disabled={isLocked}
                onValueChange={(on) => setChannel(kind, channel, on)}
              />
            }
          />
        );
      })}
    </SettingsRows>
  );
}
