import { StyleSheet, Text, View } from 'react-native';
import { Announced } from '@/presentation/Announced';
import { Field } from '@/presentation/fields/Field';
import { Icon } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { Card } from '@/screenkit/cards/Card';
import { ErrorSpot } from '@/screenkit/forms/ErrorSpot';
import { Revealed } from '@/screenkit/page/Revealed';
import { Skeleton } from '@/screenkit/skeletons/Skeleton';
import type { SchoolLookup } from './useSchoolLookup';
import type { SignUpFlow } from './useSignUp';

/** The longest code there is. */
const CODE_LENGTH = 34;

const UNKNOWN =
  'No school matches that code. Check it with whoever gave it to you. ELOM cannot search for schools by name.';

export function JoinCodeStep({ flow }: { flow: SignUpFlow }) {
  const { form, busy, lookup } = flow;
  return (
    <View style={styles.step}>
      <ErrorSpot spots={form.spots} field="joinCode">
        <Field
          {...form.field('joinCode')}
          // A copied code often brings spaces along.
          onChangeText={(typed) =>
            form.setValue('joinCode', typed.replace(/\s/g, '').slice(0, CODE_LENGTH))
          }
          label="Join Code"
          placeholder="BLCS-204517-QW7T3K"
          editable={!busy}
          autoCapitalize="characters"
          autoCorrect={false}
          spellCheck={false}
          autoComplete="off"
          returnKeyType="go"
          onSubmitEditing={() => void flow.goOn()}
        />
      </ErrorSpot>
      <Announced>
        <FoundSchool lookup={lookup} />
      </Announced>
    </View>
  );
}

function FoundSchool({ lookup }: { lookup: SchoolLookup }) {
  const { paint, text } = usePresentation();
  if (lookup.status === 'idle') return null;
  if (lookup.status === 'checking') return <Skeleton width="60%" height={16} />;
  if (lookup.status === 'found') {
    return (
      <Card style={styles.row}>
        <Icon name="present" color={color.successText} />
        <Text style={paint([homeType.rowTitle, styles.text])}>{lookup.schoolName}</Text>
      </Card>
    );
  }
  return (
    <Revealed>
      <View style={styles.row}>
        <Icon name="at-risk" color={color.dangerText} />
        <Text style={paint([homeType.body, styles.text, styles.problem])}>
          {text(lookup.status === 'error' ? lookup.message : UNKNOWN)}
        </Text>
      </View>
    </Revealed>
  );
}

const styles = StyleSheet.create({
  step: { gap: space[4] },
  row: { flexDirection: 'row', gap: space[3] },
  text: { flex: 1 },
  problem: { color: color.dangerText },
});
