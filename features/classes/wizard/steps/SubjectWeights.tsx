import { StyleSheet, View } from 'react-native';
import { space } from '@/presentation/tokens/sizes';
import { MISSING_WEIGHTS_NOTE, MISSING_WEIGHTS_TITLE } from '@/records/gradebook/componentWeights';
import { CardSurface } from '@/screenkit/cards/CardSurface';
import { FieldGroup } from '@/screenkit/forms/FieldGroup';
import { Callout } from '@/screenkit/notices/Callout';
import { SplitBar } from '../../parts/SplitBar';
import type { ClassWizard } from '../useClassWizard';

type SubjectWeightsProps = {
  wizard: ClassWizard;
  /** An English text to translate, as the hint. */
  label: string;
  hint: string;
};

/** The weights that the subject has already: they are not this class's to change. */
export function SubjectWeights({ wizard, label, hint }: SubjectWeightsProps) {
  const { setup, subjectWeights, weightsLoading } = wizard;
  if (weightsLoading) return null;

  const isMissing = subjectWeights.missing.length > 0;
  const warning = (
    <Callout tone="warning" title={MISSING_WEIGHTS_TITLE}>
      {MISSING_WEIGHTS_NOTE}
    </Callout>
  );
  if (setup.isLegacy) {
    return (
      <FieldGroup label={label} hint={hint}>
        {isMissing ? warning : <SplitBar split={subjectWeights.weights} system="terms" />}
      </FieldGroup>
    );
  }
  if (isMissing) return warning;
  return (
    <FieldGroup label={label} hint={hint}>
      <CardSurface>
        <View style={styles.panel}>
          <SplitBar split={subjectWeights.weights} />
        </View>
      </CardSurface>
    </FieldGroup>
  );
}

const styles = StyleSheet.create({
  panel: { padding: space[4] },
});
