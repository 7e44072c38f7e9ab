import { StyleSheet, View } from 'react-native';
import type { AssessmentDomain, AssessmentPart } from '@/domain/grading/assessmentBuckets';
import type { GradeComponent } from '@/domain/grading/gradeComponents';
import type { GradingConfig } from '@/domain/grading/gradingConfig';
import { componentLabel, periodLabel, periodOptions } from '@/domain/grading/gradingPeriods';
import { ChoiceChip } from '@/presentation/choices/ChoiceChip';
import { Dropdown } from '@/presentation/dropdown/Dropdown';
import { translatedOptions } from '@/presentation/dropdown/translatedOptions';
import { Heading } from '@/presentation/Heading';
import { NamedGroup } from '@/presentation/NamedGroup';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { ErrorSpot, type ErrorSpots } from '@/screenkit/forms/ErrorSpot';
import { FieldGroup } from '@/screenkit/forms/FieldGroup';
import {
  componentsOf,
  domainsFor,
  examinationsFor,
  type ItemEntries,
  type ItemErrors,
} from './itemEntries';

type GradingFieldsProps = {
  entries: ItemEntries;
  gradingConfig: GradingConfig;
  errors: ItemErrors;
  errorSpots: ErrorSpots;
  disabled: boolean;
  onChange: (changed: Partial<ItemEntries>) => void;
};

/** What an assessment counts as, and in which period. */
export function GradingFields({
  entries,
  gradingConfig,
  errors,
  errorSpots,
  disabled,
  onChange,
}: GradingFieldsProps) {
  const { paint, text } = usePresentation();
  const { gradingSystem } = gradingConfig;
  const examinations = examinationsFor(entries, gradingConfig);
  const domains = domainsFor(entries, gradingConfig);

  return (
    <View style={styles.fields}>
      <Heading style={paint(homeType.section)}>{text('Grading')}</Heading>
      <ErrorSpot spots={errorSpots} field="component">
        <Dropdown
          label="Grade Component"
          placeholder={text('Select an option')}
          value={entries.component}
          options={translatedOptions(
            componentsOf(gradingConfig).map((component) => ({
              value: component,
              label: componentLabel(gradingSystem, component),
            })),
            text,
          )}
          onChange={(component) =>
            onChange({ component: component as GradeComponent, part: null, domain: null })
          }
          error={errors.component}
          disabled={disabled}
        />
      </ErrorSpot>
      {examinations && (
        <ErrorSpot spots={errorSpots} field="assessmentPart">
          <Dropdown
            label="Examination Type"
            placeholder={text('Choose an examination')}
            value={entries.part ?? undefined}
            options={translatedOptions(examinations, text)}
            onChange={(part) => onChange({ part: part as AssessmentPart })}
            error={errors.assessmentPart}
            disabled={disabled}
          />
        </ErrorSpot>
      )}
      {domains && (
        <ErrorSpot spots={errorSpots} field="assessmentDomain">
          <Dropdown
            label="Assessment Domain"
            placeholder={text('Choose a domain')}
            value={entries.domain ?? undefined}
            options={translatedOptions(domains, text)}
            onChange={(domain) => onChange({ domain: domain as AssessmentDomain })}
            error={errors.assessmentDomain}
            disabled={disabled}
          />
        </ErrorSpot>
      )}
      <ErrorSpot spots={errorSpots} field="quarter">
        <FieldGroup label="Grading Period" error={errors.quarter} disabled={disabled}>
          <NamedGroup label={text('Grading Period')} style={styles.periods}>
            {periodOptions(gradingSystem).map(({ value, label }) => (
              <ChoiceChip
                key={value}
                label={periodLabel(gradingSystem, value, true)}
                accessibilityLabel={label}
                selected={value === entries.quarter}
                disabled={disabled}
                onPress={() => onChange({ quarter: value })}
              />
            ))}
          </NamedGroup>
        </FieldGroup>
      </ErrorSpot>
    </View>
  );
}

const styles = StyleSheet.create({
  fields: { gap: space[4] },
  periods: { flexDirection: 'row', flexWrap: 'wrap', gap: space[2] },
});
