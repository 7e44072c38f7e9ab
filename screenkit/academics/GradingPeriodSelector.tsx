import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { GradingSystem } from '@/domain/grading/gradingConfig';
import { periodLabel, periodOptions } from '@/domain/grading/gradingPeriods';
import { ChoiceSheet } from '@/presentation/sheet/ChoiceSheet';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { ListPicker } from '../headers/ListPicker';

type GradingPeriodSelectorProps = {
  system: GradingSystem;
  /** The chosen period of that system. */
  value: number;
  onChange: (period: number) => void;
};

/** Chooses the quarter or term that is shown. */
export function GradingPeriodSelector({ system, value, onChange }: GradingPeriodSelectorProps) {
  const { paint, text } = usePresentation();
  // Remembers for which system it was opened: the periods of another one are no longer the question.
  const [openFor, setOpenFor] = useState<GradingSystem | null>(null);
  if (openFor !== null && openFor !== system) setOpenFor(null);
  const isOpen = openFor === system;

  return (
    <View style={styles.block}>
      <Text style={paint(homeType.label)}>{text('Grading period')}</Text>
      <View style={styles.row}>
        <ListPicker
          stretch
          label="Grading period"
          value={text(periodLabel(system, value))}
          expanded={isOpen}
          onPress={() => setOpenFor(system)}
        />
      </View>
      <ChoiceSheet
        visible={isOpen}
        onDismiss={() => setOpenFor(null)}
        title="Grading Period"
        options={periodOptions(system).map((option) => ({ ...option, icon: 'quarter' as const }))}
        selected={value}
        onSelect={(period) => {
          if (period !== value) onChange(period);
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: space[1.5] },
  row: { flexDirection: 'row' },
});
