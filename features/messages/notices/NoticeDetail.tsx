import { StyleSheet, Text, View } from 'react-native';
import { localizedDateFormat } from '@/localisation/locale';
import { cardShadow } from '@/presentation/cardParts';
import { Heading } from '@/presentation/Heading';
import type { IconName } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { color, tones } from '@/presentation/tokens/colours';
import { borderWidth, radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { type NoticeAlertType, noticeAlertType } from '@/records/preferences/noticeAlertStore';
import { IconTile } from '@/screenkit/cards/IconTile';
import { Tag } from '@/screenkit/cards/Tag';
import { Callout } from '@/screenkit/notices/Callout';
import type { AccountNoticeItem } from './accountNoticeItems';
import { noticeTexts } from './noticeTexts';

const ICONS: Record<NoticeAlertType, IconName> = {
  security: 'account-security',
  school: 'school',
  announcement: 'notification',
};

const WARNINGS: Partial<Record<AccountNoticeItem['kind'], string>> = {
  sign_in:
    'If you do not recognise this sign-in, change your password now. Changing it signs out every other device.',
  password_changed:
    'If you did not change it, reset your password from the sign-in screen and tell your school administrator.',
  email_changed:
    'If you did not make this change, contact your school administrator straight away.',
};

/** A notice in full. */
export function NoticeDetail({ notice }: { notice: AccountNoticeItem }) {
  const { paint, text } = usePresentation();
  const warning = WARNINGS[notice.kind];
  return (
    <View style={styles.page}>
      <Message notice={notice} />
      {notice.facts.length > 0 && (
        <View style={styles.details}>
          <Heading style={paint(homeType.group)}>{text('Details')}</Heading>
          <Facts facts={notice.facts} />
        </View>
      )}
      {warning && <Callout tone="warning">{warning}</Callout>}
      <Text style={paint([homeType.body, styles.footnote])}>
        {text('Turn phone alerts for each type on or off in Settings, under Notifications.')}
      </Text>
    </View>
  );
}

const MOMENT = localizedDateFormat({
  weekday: 'long',
  month: 'long',
  day: 'numeric',
  year: 'numeric',
  hour: 'numeric',
  minute: '2-digit',
});

function Message({ notice }: { notice: AccountNoticeItem }) {
  const presentation = usePresentation();
  const { paint, dateText } = presentation;
  const { title, body } = noticeTexts(notice, presentation);
  const tone = tones[notice.chip];
  return (
    <View style={paint([styles.card, cardShadow])}>
      <View style={styles.top}>
        <IconTile round large icon={ICONS[noticeAlertType(notice.kind)]} tone={tone} />
        <Tag large label={notice.label} tone={tone} />
      </View>
      <Heading style={paint([homeType.className, styles.title])}>{title}</Heading>
      <Text style={paint(homeType.meta)}>{dateText(MOMENT.format, new Date(notice.at))}</Text>
      <Text selectable style={paint(styles.body)}>
        {body}
      </Text>
    </View>
  );
}

function Facts({ facts }: Pick<AccountNoticeItem, 'facts'>) {
  const { paint, text } = usePresentation();
  return (
    <View style={paint([styles.card, styles.facts, cardShadow])}>
      {facts.map(({ label, value }, index) => (
        <View key={label} style={paint(index > 0 && styles.divided)}>
          <Text style={paint([homeType.bodyStrong, styles.factLabel])}>{text(label)}</Text>
          <Text selectable style={paint(homeType.control)}>
            {value}
          </Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { gap: space[5], paddingTop: space[2], paddingBottom: space[8] },
  details: { gap: space[3] },
  card: {
    gap: space[2],
    padding: space[5],
    borderRadius: radius.xl,
    backgroundColor: color.surfaceCard,
  },
  facts: { gap: space[3] },
  top: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: space[3],
    marginBottom: space[1],
  },
  title: { color: color.textPrimary },
  body: {
    ...typeface('sansRegular', 'base', 'normal'),
    marginTop: space[2],
    color: color.textPrimary,
  },
  factLabel: { color: color.textSecondary },
  divided: {
    paddingTop: space[3],
    borderTopWidth: borderWidth.default,
    borderTopColor: color.borderDefault,
  },
  footnote: { textAlign: 'center' },
});
