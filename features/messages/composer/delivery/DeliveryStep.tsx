import { useState } from 'react';
import { usePresentation } from '@/presentation/usePresentation';
import { ChannelOptions, ReviewRow, SelectionRow } from '../frame/composerRows';
import { DeliveryScheduleSheet } from './DeliveryScheduleSheet';
import { CHANNEL_NAMES, channelsOf, type Delivery } from './delivery';
import { deliveryScheduleLabel } from './deliverySchedule';

type DeliveryStepProps = { delivery: Delivery; onChange: (changed: Partial<Delivery>) => void };

/** Chooses the channels and the time. */
export function DeliveryStep({ delivery, onChange }: DeliveryStepProps) {
  const { dateText } = usePresentation();
  const [isChoosingTime, setChoosingTime] = useState(false);
  const { email, sms, time } = delivery;
  return (
    <>
      <ChannelOptions
        email={email}
        sms={sms}
        onEmail={(on) => onChange({ email: on })}
        onSms={(on) => onChange({ sms: on })}
      />
      <SelectionRow
        icon="clock"
        label="Delivery Schedule"
        value={dateText(deliveryScheduleLabel, time.schedule, time.scheduledFor)}
        onPress={() => setChoosingTime(true)}
      />
      <DeliveryScheduleSheet
        visible={isChoosingTime}
        value={time}
        onChange={(chosen) => onChange({ time: chosen })}
        onDismiss={() => setChoosingTime(false)}
      />
    </>
  );
}

/** Says on the last step by which way and when the message goes out. */
export function DeliveryReview({ delivery, onEdit }: { delivery: Delivery; onEdit: () => void }) {
  const { text, dateText } = usePresentation();
  const { schedule, scheduledFor } = delivery.time;
  const parts = [
    ...channelsOf(delivery).map((channel) => text(CHANNEL_NAMES[channel])),
    dateText(deliveryScheduleLabel, schedule, scheduledFor),
  ];
  return <ReviewRow label="Delivery" value={parts.join(' · ')} onEdit={onEdit} />;
}
