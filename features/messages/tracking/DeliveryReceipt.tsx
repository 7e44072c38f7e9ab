/*
 * Draws one delivery record as a ticket: the outcome and the masked recipient above a torn edge,
 * the times and references below it. DeliveryReceipt keeps no state and hands the record to
 * Outcome and Course, which choose for themselves what to show. Looks and titles come from the
 * lookups in deliveryLooks, and the rows of the lower part from receiptFacts. Fixed labels are in
 * English and are translated at the point where they are drawn, while times, counts and ids arrive
 * there as finished text.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Line, Svg } from 'react-native-svg';
import { localizedDateFormat } from '@/localisation/locale';
import { Heading } from '@/presentation/Heading';
import { Icon } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { IconTile } from '@/screenkit/cards/IconTile';
import type { DeliveryRecord } from '../ledger/deliveryRecords';
import { maskRecipient } from '../ledger/maskRecipient';
import { channelTone, deliveryTitle, deliveryTone } from './deliveryLooks';
import { ReceiptFact, TimelineFact } from './receiptFacts';

/**
 * Made once when the module loads and shared by the moments of the timeline. Course hands its
 * format function to dateText with the date instead of calling it itself.
 */
const MOMENT = localizedDateFormat({
  month: 'short',
  day: 'numeric',
  year: 'numeric',
  hour: 'numeric',
  minute: '2-digit',
});

type DeliveryReceiptProps = {
  record: DeliveryRecord;
  /** What the status means, in English. */
  statusLine: string;
};

/** A message with all that the server tells of it, on a ticket of two parts. */
export function DeliveryReceipt({ record, statusLine }: DeliveryReceiptProps) {
  // Styles that name a colour go through paint; plain layout styles, such as styles.part, are
  // passed as they are. A colour added to an unpainted style would skip that step.
  const { paint } = usePresentation();
  return (
    <View style={paint(styles.ticket)}>
      <Outcome record={record} statusLine={statusLine} />
      <Perforation />
      <Course record={record} />
    </View>
  );
}

function Outcome({ record, statusLine }: DeliveryReceiptProps) {
  const { paint, text } = usePresentation();
  // A status without a look of its own, such as 'pending', gets the queued look, so there is an
  // icon, a label and a pair of colours for whatever the server sends.
  const status = deliveryTone(record.status);
  const channel = channelTone(record.channel);
  // A number too long for its line, as in large type, goes on after a group, not within the digits.
  const recipient = maskRecipient(record.recipient, record.channel).replaceAll('\u00a0', ' ');
  // The disc is hidden from screen readers because the heading under it gives the same status in
  // words.
  return (
    <View style={styles.part}>
      <View style={styles.outcome}>
        <View aria-hidden style={paint([styles.disc, { backgroundColor: status.bg }])}>
          <Icon name={status.icon} size="lg" color={status.text} />
        </View>
        <Heading style={paint([homeType.section, styles.centred])}>{text(status.label)}</Heading>
        <Text style={paint([homeType.control, styles.centred])}>
          {text(deliveryTitle(record.template))}
        </Text>
        <Text style={paint([homeType.body, styles.centred])}>{text(statusLine)}</Text>
      </View>
      <View style={paint(styles.recipient)}>
        <IconTile icon={channel.icon} tone={channel} />
        <View style={styles.grow}>
          <Text style={paint(homeType.meta)}>
            {text(record.channel === 'sms' ? 'SMS Recipient' : 'Email Recipient')}
          </Text>
          <Text selectable style={paint(homeType.control)}>
            {recipient}
          </Text>
        </View>
      </View>
    </View>
  );
}

/**
 * The lower part of the ticket. Queued has a line down to Scheduled, but Scheduled has one only
 * when sentAt is set, so the line does not hang loose below a message that has not gone out.
 * Attempts are shown against their limit: 1 and 3 give "1 of 3".
 */
function Course({ record }: { record: DeliveryRecord }) {
  const { paint, text, format, dateText } = usePresentation();
  const { createdAt, scheduledFor, sentAt, attempts, maxAttempts, id, providerMessageId } = record;
  const moment = (time: string) => {
    const date = new Date(time);
    // A string that Date cannot parse gives NaN as its time and is shown as a dash, so an invalid
    // date never reaches the formatter.
    return Number.isNaN(date.getTime()) ? '—' : dateText(MOMENT.format, date);
  };
  return (
    <View style={styles.part}>
      <Heading style={paint(homeType.group)}>{text('Delivery Timeline')}</Heading>
      <View>
        <TimelineFact label="Queued" value={moment(createdAt)} connected />
        <TimelineFact label="Scheduled" value={moment(scheduledFor)} connected={Boolean(sentAt)} />
        {sentAt && <TimelineFact label="Sent" value={moment(sentAt)} success />}
      </View>
      <View style={paint(styles.rule)} />
      <ReceiptFact
        inline
        label="Delivery Attempts"
        value={format('{0} of {1}', [attempts, maxAttempts])}
      />
      <ReceiptFact label="Message Reference" value={id} />
      {providerMessageId && <ReceiptFact label="Provider Reference" value={providerMessageId} />}
    </View>
  );
}

/** Where a paper ticket would be torn: a dashed line with a notch at each end. */
function Perforation() {
  // The stroke is one unit thick by default and lies at y 0.5, so it fills the SVG's height of 1
  // exactly; at y 0 half of it would be cut off. The pattern repeats every 9 units, 5 drawn and 4
  // left open.
  const { paint, tint } = usePresentation();
  return (
    <View aria-hidden style={styles.perforation}>
      <Svg width="100%" height={1}>
        <Line
          x1="0"
          y1="0.5"
          x2="100%"
          y2="0.5"
          stroke={tint(color.borderStrong)}
          strokeDasharray="5 4"
        />
      </Svg>
      <View style={paint([styles.notch, styles.left])} />
      <View style={paint([styles.notch, styles.right])} />
    </View>
  );
}

/**
 * Sets the size of the circles, the height of their row and the inset of the dashed line together.
 * Each circle is moved out by half its width, and the ticket's hidden overflow cuts that half
 * away. Were NOTCH 16, a notch would reach 8 into the ticket and the dashes would begin at 16,
 * clear of it.
 */
const NOTCH = space[4];

const styles = StyleSheet.create({
  ticket: {
    overflow: 'hidden',
    borderRadius: radius.xl,
    backgroundColor: color.surfacePage,
  },
  part: { gap: space[3], padding: space[4] },
  outcome: { alignItems: 'center', gap: space[1] },
  disc: {
    alignItems: 'center',
    justifyContent: 'center',
    width: space[12],
    height: space[12],
    marginBottom: space[1],
    borderRadius: radius.pill,
  },
  centred: { textAlign: 'center' },
  recipient: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[3],
    marginTop: space[1],
    padding: space[3],
    borderRadius: radius.lg,
    backgroundColor: color.surfaceCard,
  },
  grow: { flex: 1, gap: space[0.5] },
  rule: { height: 1, backgroundColor: color.borderDefault },
  perforation: { height: NOTCH, justifyContent: 'center', paddingHorizontal: NOTCH },
  notch: {
    position: 'absolute',
    width: NOTCH,
    height: NOTCH,
    borderRadius: radius.pill,
    // The colour of the sheet behind, so that the notch looks cut out.
    backgroundColor: color.surfaceCard,
  },
  left: { left: -NOTCH / 2 },
  right: { right: -NOTCH / 2 },
});
