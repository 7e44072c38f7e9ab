import { StyleSheet, Text, View } from 'react-native';
import { Announced } from '@/presentation/Announced';
import { Icon } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { passwordStrength } from './passwordRules';

type PasswordStrengthProps = {
  /** The password as typed so far. */
  value: string;
  /** Leaves out the list of rules. */
  compact?: boolean;
};

/** Tells how far a new password meets the rules, while it is typed. */
export function PasswordStrength({ value, compact = false }: PasswordStrengthProps) {
  const { paint, text } = usePresentation();
  const { rules, met, label, tone } = passwordStrength(value);
  const { ink, fill } = TONES[tone];
  return (
    <Announced style={styles.meter}>
      <View style={styles.header}>
        <Text style={paint([compact ? styles.compactTitle : styles.title])}>
          {text(compact ? 'Password Strength' : 'Password strength')}
        </Text>
        {value ? <Text style={paint([styles.level, { color: ink }])}>{text(label)}</Text> : null}
      </View>
      <View aria-hidden style={styles.bar}>
        {rules.map((rule, index) => (
          <View
            key={rule.label}
            style={paint([
              styles.segment,
              value !== '' && index < met && { backgroundColor: fill },
            ])}
          />
        ))}
      </View>
      {!compact &&
        rules.map((rule) => (
          <View key={rule.label} style={styles.rule}>
            <Icon
              name={rule.isMet ? 'present' : 'unmarked'}
              size="sm"
              color={rule.isMet ? color.successText : color.textSecondary}
            />
            <Text style={paint([homeType.body, rule.isMet && styles.met])}>{text(rule.label)}</Text>
          </View>
        ))}
    </Announced>
  );
}

const TONES = {
  danger: { ink: color.dangerText, fill: color.dangerFill },
  warning: { ink: color.warningText, fill: color.warningFill },
  success: { ink: color.successText, fill: color.successFill },
};

const styles = StyleSheet.create({
  meter: { gap: space[2] },
  header: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: space[3],
  },
  title: { ...typeface('sansSemibold', 'sm', 'normal'), color: color.textPrimary },
  compactTitle: { ...typeface('displayRegular', 'sm', 'normal'), color: color.textSecondary },
  level: typeface('sansBold', 'sm', 'normal'),
  bar: { flexDirection: 'row', gap: space[1] },
  segment: {
    flex: 1,
    height: space[1.5],
    borderRadius: radius.pill,
    backgroundColor: color.surfaceSunken,
  },
  rule: { flexDirection: 'row', alignItems: 'center', gap: space[2] },
  met: { color: color.textPrimary },
});
