/*
 * Draws two rows, for class and grading period, and the sheet that each one opens. The choice
 * itself is owned by the caller: a pick is sent up through onChoose with only the fields that
 * change, and comes back as new props. The one state kept here is which sheet is open. The period
 * list holds the periods of every available grading system, so picking a period can also switch
 * the system.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { GradingSystem } from '@/domain/grading/gradingConfig';
import { periodLabel, periodOptions } from '@/domain/grading/gradingPeriods';
import { ChoiceSheet } from '@/presentation/sheet/ChoiceSheet';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { classTitle } from '@/records/classes/classTitle';
import { classOptions } from '@/screenkit/academics/classOptions';
import { GradingSystemNote } from '@/screenkit/academics/GradingSystemNote';
import { ReportSelector } from '../parts/ReportSelector';
import type { ReportClassRow } from '../summary/reportSummary';
import type { ReportChoice } from './reportChoice';

/**
 * Keyed by grading system; used for the row and for each option in its sheet.
 */
const PERIOD_ICONS = { quarters: 'quarter', terms: 'terms' } as const;

type ReportSelectorsProps = {
  /**
   * Its own period may still be null, so the rows and the selected option use the separate period
   * prop.
   */
  choice: ReportChoice;
  /** The period that is shown. */
  period: number;
  classes: readonly ReportClassRow[];
  disabled: boolean;
  onChoose: (changed: Partial<ReportChoice>) => void;
};

/** Chooses the classes and the grading period that the reports are about. */
export function ReportSelectors({
  choice,
  period,
  classes,
  disabled,
  onChoose,
}: ReportSelectorsProps) {
  const { text } = usePresentation();
  // One value for both sheets means that they can't be open together.
  const [sheet, setSheet] = useState<'class' | 'period' | null>(null);
  const closeSheet = () => setSheet(null);
  const { gradingSystem, gradingSystems, schoolClass } = choice;

  return (
    <View style={styles.selectors}>
      <ReportSelector
        icon="classes"
        label="Class Scope"
        value={schoolClass?.label ?? text('All Classes')}
        disabled={disabled}
        onPress={() => setSheet('class')}
      />
      <ReportSelector
        icon={PERIOD_ICONS[gradingSystem]}
        label="Grading Period"
        value={text(periodLabel(gradingSystem, period))}
        disabled={disabled}
        onPress={() => setSheet('period')}
      />
      <GradingSystemNote shown={gradingSystem} available={gradingSystems} />
      <ChoiceSheet
        visible={sheet === 'class'}
        onDismiss={closeSheet}
        title="Class Scope"
        clear={{ label: 'All Classes', icon: 'reports' }}
        onClear={() => onChoose({ schoolClass: null })}
        options={classOptions(classes)}
        selected={schoolClass?.id ?? null}
        onSelect={(id) => {
          // The sheet gives back only an id. The label is built from the row found now, and an id
          // that is no longer in the list changes nothing.
          const row = classes.find((each) => each.id === id);
          if (row) onChoose({ schoolClass: { id, label: classTitle(row) } });
        }}
      />
      <ChoiceSheet
        visible={sheet === 'period'}
        onDismiss={closeSheet}
        title="Grading Period"
        options={periodChoices(gradingSystems.length > 0 ? gradingSystems : [gradingSystem])}
        selected={`${gradingSystem}:${period}`}
        onSelect={(value) => {
          // Undoes the value built in periodChoices: "terms:2" becomes "terms" and "2", and Number
          // makes the period a number again.
          const [system, number] = value.split(':') as [GradingSystem, string];
          // The fields go up in one call, so a period never arrives without its system. A change
          // of system also drops the class, which belongs to the list of the old one; within the
          // same system the spread adds nothing and the class stays.
          onChoose({
            gradingSystem: system,
            period: Number(number),
            ...(system !== gradingSystem && { schoolClass: null }),
          });
        }}
      />
    </View>
  );
}

/**
 * The system is part of the value because period numbers repeat between systems: "quarters:1" and
 * "terms:1" must differ. A separator stands before the first period of each system except the
 * first.
 */
const periodChoices = (systems: readonly GradingSystem[]) =>
  systems.flatMap((system, place) =>
    periodOptions(system).map(({ value, label }, index) => ({
      value: `${system}:${value}`,
      label,
      icon: PERIOD_ICONS[system],
      separated: place > 0 && index === 0,
    })),
  );

const styles = StyleSheet.create({ selectors: { gap: space[3] } });
