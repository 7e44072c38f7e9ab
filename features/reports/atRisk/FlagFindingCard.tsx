import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { FittingText } from '@/platform/views/fittingText';
import { Icon } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { unbroken } from '@/presentation/unbroken';
import { usePresentation } from '@/presentation/usePresentation';
import type { FlagCard } from '@/records/flags/atRiskFlags';
import { severityLook } from '@/screenkit/academics/severityLook';
import { TintedAvatar } from '@/screenkit/avatars/TintedAvatar';
import { Card } from '@/screenkit/cards/Card';
import { Tag } from '@/screenkit/cards/Tag';

type FlagFindingCardProps = {
  flag: FlagCard;
  /** How long ago it was made. Translated. */
  ago: string;
  onOpen: (flag: FlagCard) => void;
};

/** A learner who may need help, with the evidence. */
export const FlagFindingCard = memo(function FlagFindingCard({
  flag,
  ago,
  onOpen,
}: FlagFindingCardProps) {
  const { paint, text, format, spoken } = usePresentation();
  const look = severityLook(flag.severity);
  const { studentId, studentName, classLabel, figures } = flag;
  const why = figures
    ? spoken(
        flag.why,
        `${figures.observed} ${text(figures.measure)}, ${text(figures.limitLabel)} ${figures.limitValue}`,
      )
    : flag.why;
  return (
    <Card
      accessibilityLabel={format('{0}. {1}. {2}. {3}. Open student profile.', [
        text(look.label),
        studentName,
        why,
        classLabel,
      ])}
      onPress={() => onOpen(flag)}
      style={styles.card}
    >
      <View style={styles.line}>
        <Tag large icon={look.icon} label={look.label} tone={look} />
        <Text style={paint([homeType.meta, styles.ago])}>{ago}</Text>
      </View>
      <View style={styles.line}>
        <TintedAvatar
          studentId={studentId}
          name={studentName}
          size={space[12]}
          backgroundColor={look.bg}
          color={look.text}
        />
        <View style={styles.learner}>
          <Text numberOfLines={1} style={paint(homeType.rowTitle)}>
            {studentName}
          </Text>
          {/* The section at its end is what tells a teacher's classes apart: it wraps. */}
          <Text style={paint(homeType.meta)}>
            {classLabel || text('Class details unavailable')}
          </Text>
        </View>
      </View>
      <Evidence flag={flag} />
      <View style={styles.open}>
        <Text style={paint(homeType.link)}>{unbroken(text('Open Student Profile'))}</Text>
        <Icon name="arrow-forward" size="sm" color={color.textBrand} />
      </View>
    </Card>
  );
});

function Evidence({ flag: { severity, reason, figures, why } }: { flag: FlagCard }) {
  const { paint, text } = usePresentation();
  const { text: ink, bg } = severityLook(severity);
  return (
    <View style={paint([styles.evidence, { backgroundColor: bg }])}>
      {reason && <Text style={paint([homeType.bodyStrong, { color: ink }])}>{text(reason)}</Text>}
      {figures ? (
        <View style={styles.figures}>
          <EvidenceValue
            label={text('Observed')}
            value={figures.observed}
            ink={ink}
            detail={text(figures.measure)}
          />
          <View style={paint([styles.rule, { backgroundColor: ink }])} />
          <EvidenceValue
            label={capitalised(text(figures.limitLabel))}
            value={figures.limitValue}
            ink={color.textPrimary}
            detail={text('Trigger point')}
          />
        </View>
      ) : (
        why && <Text style={paint([homeType.body, styles.why])}>{text(why)}</Text>
      )}
    </View>
  );
}

const capitalised = (word: string) => word.charAt(0).toLocaleUpperCase() + word.slice(1);

/** All texts arrive translated. */
type EvidenceValueProps = { label: string; value: string; detail: string; ink: string };

function EvidenceValue({ label, value, detail, ink }: EvidenceValueProps) {
  const { paint } = usePresentation();
  return (
    <View style={styles.value}>
      <Text style={paint(homeType.meta)}>{label}</Text>
      <FittingText leastScale={0.8} style={paint([homeType.stat, { color: ink }])}>
        {value}
      </FittingText>
      <Text style={paint(homeType.meta)}>{detail}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: space[3] },
  line: { flexDirection: 'row', alignItems: 'center', gap: space[3] },
  ago: { flex: 1, textAlign: 'right' },
  learner: { flex: 1, gap: space[0.5] },
  evidence: { gap: space[2], padding: space[3], borderRadius: radius.md },
  figures: { flexDirection: 'row', gap: space[3] },
  rule: { width: StyleSheet.hairlineWidth, opacity: 0.5 },
  value: { flex: 1, gap: space[0.5] },
  why: { color: color.textPrimary },
  open: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
