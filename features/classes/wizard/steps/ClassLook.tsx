import { useState } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import type { SubjectGroupId } from '@/domain/grading/subjectGroups';
import { useWindowSize } from '@/platform/window';
import { Sheet } from '@/presentation/sheet/Sheet';
import { TextLink } from '@/presentation/TextLink';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { FieldGroup } from '@/screenkit/forms/FieldGroup';
import { classPreview } from '../classPreview';
import { SubjectGroupPicker } from '../SubjectGroupPicker';
import { SubjectPreview } from '../SubjectPreview';
import type { ClassWizard } from '../useClassWizard';

const OWN_LOOK =
  'Your grade weights above determine how scores become grades. Changing the illustration here keeps those weights.';
const SUBJECT_LOOK = 'This subject already has its illustration. The class uses it.';
const SCHOOL_LOOK = 'Your school sets each subject’s group in the ELOM portal.';

/** The class card as it will be. The illustration of a new subject can be changed. */
export function ClassLook({ wizard }: { wizard: ClassWizard }) {
  const { draft, setup, busy, change } = wizard;
  const [isChoosing, setIsChoosing] = useState(false);
  const isNew = setup.isNamed && !setup.subject;
  return (
    <FieldGroup
      label="Class Look"
      hint={isNew ? OWN_LOOK : setup.isNamed ? SUBJECT_LOOK : SCHOOL_LOOK}
      trailing={
        isNew && <TextLink label="Change" disabled={busy} onPress={() => setIsChoosing(true)} />
      }
    >
      <SubjectPreview preview={classPreview(draft, setup)} />
      <IllustrationSheet
        visible={isChoosing}
        value={setup.subjectGroup}
        isOwnChoice={draft.subjectGroup !== null}
        onChoose={(subjectGroup) => change({ subjectGroup })}
        onDismiss={() => setIsChoosing(false)}
      />
    </FieldGroup>
  );
}

type IllustrationSheetProps = {
  visible: boolean;
  value: SubjectGroupId;
  /** The teacher chose it; it is not the default of the weights. */
  isOwnChoice: boolean;
  onChoose: (group: SubjectGroupId | null) => void;
  onDismiss: () => void;
};

function IllustrationSheet({
  visible,
  value,
  isOwnChoice,
  onChoose,
  onDismiss,
}: IllustrationSheetProps) {
  const { paint, text } = usePresentation();
  const { height } = useWindowSize();
  function choose(group: SubjectGroupId | null) {
    onChoose(group);
    onDismiss();
  }
  return (
    <Sheet
      visible={visible}
      onDismiss={onDismiss}
      title="Class Illustration"
      closeLabel="Close Class Illustration"
    >
      <ScrollView style={{ maxHeight: height * 0.62 }} contentContainerStyle={styles.sheet}>
        <Text style={paint(homeType.body)}>
          {text(
            'Choose a subject illustration for your class card. The grade weights and grading profile you selected stay unchanged.',
          )}
        </Text>
        <SubjectGroupPicker value={value} onChange={choose} />
        {isOwnChoice && <TextLink label="Use Default Illustration" onPress={() => choose(null)} />}
      </ScrollView>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  sheet: { gap: space[4], paddingHorizontal: space[5], paddingBottom: space[4] },
});
