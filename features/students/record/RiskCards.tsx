import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { localizedDateFormat } from '@/localisation/locale';
import { homeType } from '@/presentation/textStyles';
import { risk, tones } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { reasonLabel, riskExplanation } from '@/records/flags/riskTexts';
import { RISK_UNCHECKED_LABEL } from '@/screenkit/academics/riskUncheckedLabel';
import { Card } from '@/screenkit/cards/Card';
import { IconTile } from '@/screenkit/cards/IconTile';
import { Tag } from '@/screenkit/cards/Tag';
import { RecordHeading } from './RecordHeading';
import type { StudentOpenFlag } from './studentDetail';

const DAY = localizedDateFormat({ month: 'short', day: 'numeric', year: 'numeric' });

/** What is open of the learner, or that nothing is. */
export const RiskAlerts = ({ children }: { children: ReactNode }) => (
  <View style={styles.alerts}>
    <RecordHeading title="Attendance & grade alerts" />
    {children}
  </View>
);

/** An open flag of the learner, and what raised it. */
export function RiskCard({ flag }: { flag: StudentOpenFlag }) {
  const { paint, text, dateText } = usePresentation();
  const { reason, severity, details, flaggedAt } = flag;
  const isCritical = severity === 'critical';
  const { fill, bg } = risk[isCritical ? 'critical' : 'warning'];
  return (
    <Card style={styles.card}>
      <IconTile icon="at-risk" tone={{ text: fill, bg }} />
      <View style={styles.texts}>
        <View style={styles.line}>
          <Text style={paint([homeType.rowTitle, styles.grow])}>{text(reasonLabel(reason))}</Text>
          <Tag
            label={isCritical ? 'Critical' : 'Review'}
            tone={isCritical ? tones.danger : tones.warning}
          />
        </View>
        <Text style={paint(homeType.body)}>{riskExplanation(reason, details)}</Text>
        <Text style={paint(homeType.quoteNote)}>
          {`${text('Flagged')} ${dateText(DAY.format, new Date(flaggedAt))}`}
        </Text>
      </View>
    </Card>
  );
}

/** Says of a learner without flags whether anybody has looked. `checkedAt` is in epoch milliseconds. */
export function RiskCheckNote({ checkedAt }: { checkedAt: number | null }) {
  const { paint, text, dateText } = usePresentation();
  const isChecked = checkedAt !== null;
  return (
    <Card style={styles.card}>
      {isChecked ? (
        <IconTile icon="check" tone={tones.success} />
      ) : (
        <IconTile icon="info" tone={tones.quiet} />
      )}
      <View style={styles.texts}>
        <Text style={paint(homeType.rowTitle)}>
          {text(isChecked ? 'No unresolved alerts' : RISK_UNCHECKED_LABEL)}
        </Text>
        <Text style={paint(homeType.body)}>
          {text(
            isChecked
              ? 'No attendance or grade alerts are currently open for this student in the selected class.'
              : 'No check result is available for the selected class yet. This does not establish that the student is not at risk.',
          )}
        </Text>
        {isChecked && (
          <Text style={paint(homeType.quoteNote)}>
            {`${text('Last checked')} ${dateText(DAY.format, new Date(checkedAt))}`}
          </Text>
        )}
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  alerts: { gap: space[3] },
  card: { flexDirection: 'row', gap: space[3] },
  texts: { flex: 1, gap: space[1] },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: space[2] },
  grow: { flexGrow: 1, maxWidth: '100%' },
});
