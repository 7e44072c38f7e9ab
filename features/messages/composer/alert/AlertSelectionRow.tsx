import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CheckBox } from '@/presentation/choices/CheckBox';
import { ChoiceSurface } from '@/presentation/choices/ChoiceSurface';
import { homeType } from '@/presentation/textStyles';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import type { FlagCard } from '@/records/flags/atRiskFlags';
import { severityLook } from '@/screenkit/academics/severityLook';
import { IconTile } from '@/screenkit/cards/IconTile';

type AlertSelectionRowProps = Pick<
  FlagCard,
  'id' | 'severity' | 'studentName' | 'classLabel' | 'why'
> & { selected: boolean; onToggle: (id: string) => void };

/** A finding that parents can be told about. */
export const AlertSelectionRow = memo(function AlertSelectionRow({
  id,
  severity,
  studentName,
  classLabel,
  why,
  selected,
  onToggle,
}: AlertSelectionRowProps) {
  const { paint, text } = usePresentation();
  const look = severityLook(severity);
  return (
    <ChoiceSurface
      role="checkbox"
      selected={selected}
      spokenLabel={[studentName, text(why)].filter(Boolean).join('. ')}
      onPress={() => onToggle(id)}
      radius={radius.xl}
      faceStyle={styles.row}
    >
      <IconTile icon={look.icon} tone={look} />
      <View style={styles.texts}>
        <Text style={paint(homeType.rowTitle)}>{studentName}</Text>
        <Text style={paint(homeType.meta)}>{classLabel || text('Class details unavailable')}</Text>
        {why ? <Text style={paint(homeType.body)}>{text(why)}</Text> : null}
      </View>
      <CheckBox checked={selected} />
    </ChoiceSurface>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space[3], padding: space[4] },
  texts: { flex: 1, gap: space[0.5] },
});
