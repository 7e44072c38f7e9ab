import { StyleSheet, Text } from 'react-native';
import { FittingText } from '@/platform/views/fittingText';
import { Figure } from '@/presentation/Figure';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';

type ReportFigureProps = {
  /** An English text, translated when it is drawn. */
  label: string;
  /** Shown as given, as the detail. */
  value: string;
  detail?: string;
};

/** A figure of a report under its name, read as one. */
export function ReportFigure({ label, value, detail }: ReportFigureProps) {
  const { paint, text } = usePresentation();
  return (
    <Figure
      label={[`${text(label)}: ${value}`, ...(detail ? [detail] : [])].join(', ')}
      style={styles.figure}
    >
      <Text style={paint(homeType.label)}>{text(label)}</Text>
      <FittingText leastScale={0.8} style={paint(styles.value)}>
        {value}
      </FittingText>
      {detail ? <Text style={paint(homeType.meta)}>{detail}</Text> : null}
    </Figure>
  );
}

/** A figure with its label within a class's card. */
export function SmallMetric({ label, value, detail }: ReportFigureProps) {
  const { paint, text } = usePresentation();
  return (
    <>
      <Text style={paint(styles.small)}>{text(label)}</Text>
      <FittingText leastScale={0.8} style={paint(styles.smallValue)}>
        {value}
      </FittingText>
      {detail ? <Text style={paint(styles.small)}>{detail}</Text> : null}
    </>
  );
}

const styles = StyleSheet.create({
  figure: { gap: space[0.5] },
  value: {
    ...typeface('displayBold', '2xl', 'display'),
    fontVariant: ['tabular-nums'],
    color: color.textPrimary,
  },
  smallValue: {
    ...typeface('sansBold', 'md', 'snug'),
    fontVariant: ['tabular-nums'],
    color: color.textPrimary,
  },
  small: { ...typeface('sansRegular', 'xs', 'normal'), color: color.textSecondary },
});
