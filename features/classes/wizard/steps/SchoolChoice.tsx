import { StyleSheet, Text, View } from 'react-native';
import { Announced } from '@/presentation/Announced';
import { Dropdown } from '@/presentation/dropdown/Dropdown';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { unbroken } from '@/presentation/unbroken';
import { usePresentation } from '@/presentation/usePresentation';
import { Note } from '@/screenkit/notices/Note';
import { FactRow } from '../FactRow';
import type { ClassWizard } from '../useClassWizard';

/** Where the class is created: a choice only for a teacher of several schools. */
export function SchoolChoice({ wizard }: { wizard: ClassWizard }) {
  const { paint, text, format } = usePresentation();
  const { draft, setup, schools, schoolsLoading, errors, busy, chooseSchool } = wizard;
  const yearOf = (label: string) => format('School year {0}', [label]);

  if (schools.length > 1) {
    return (
      <Dropdown
        label="School"
        placeholder={text('Choose a School')}
        value={draft.schoolYearId ?? undefined}
        options={schools.map(({ id, schoolName, label }) => ({
          value: id,
          label: schoolName,
          hint: yearOf(label),
          nativeLabel: true,
        }))}
        onChange={chooseSchool}
        error={errors.schoolYearId}
        disabled={busy}
      />
    );
  }
  if (setup.school) {
    const { schoolName, label } = setup.school;
    const place = `${schoolName} · ${unbroken(yearOf(label))}`;
    return <FactRow icon="school" label="Creating in" value={place} />;
  }
  return (
    <View style={styles.missing}>
      <Note title="No School Available">
        {schoolsLoading
          ? 'Your schools are still loading. Try again in a moment.'
          : 'Sync this device first, then return to add a class.'}
      </Note>
      {errors.schoolYearId && (
        <Announced urgent>
          <Text style={paint(styles.error)}>{text(errors.schoolYearId)}</Text>
        </Announced>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  missing: { gap: space[3] },
  error: { ...homeType.body, color: color.dangerText },
});
