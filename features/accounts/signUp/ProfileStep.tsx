import { StyleSheet, View } from 'react-native';
import { Field } from '@/presentation/fields/Field';
import { DateField } from '@/presentation/pickers/DateField';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { ErrorSpot } from '@/screenkit/forms/ErrorSpot';
import { HonorificField } from '@/screenkit/forms/HonorificField';
import { PhotoPicker } from './PhotoPicker';
import type { SignUpFlow } from './useSignUp';

export function ProfileStep({ flow }: { flow: SignUpFlow }) {
  const { text } = usePresentation();
  const { form, busy, photo } = flow;
  return (
    <View style={styles.fields}>
      <PhotoPicker uri={photo?.uri} disabled={busy} onPick={() => void flow.pickPhoto()} />
      <ErrorSpot spots={form.spots} field="firstName">
        <Field
          {...form.field('firstName', 'lastName')}
          label="First Name"
          placeholder={text('e.g. Ana Marie')}
          editable={!busy}
          autoCapitalize="words"
          autoComplete="given-name"
        />
      </ErrorSpot>
      <ErrorSpot spots={form.spots} field="lastName">
        <Field
          {...form.field('lastName', 'nickname')}
          label="Last Name"
          placeholder={text('e.g. Dizon')}
          editable={!busy}
          autoCapitalize="words"
          autoComplete="family-name"
        />
      </ErrorSpot>
      <ErrorSpot spots={form.spots} field="nickname">
        <Field
          {...form.field('nickname')}
          label="Nickname"
          optional
          placeholder={text('What should we call you?')}
          editable={!busy}
          autoCapitalize="words"
        />
      </ErrorSpot>
      <ErrorSpot spots={form.spots} field="honorific">
        <HonorificField
          value={form.values.honorific}
          onChange={(honorific) => form.setValue('honorific', honorific)}
          hint="ELOM greets you with it, as in “Good morning, Mr. Dizon”."
          error={form.errors.honorific}
          disabled={busy}
        />
      </ErrorSpot>
      <ErrorSpot spots={form.spots} field="birthDate">
        <DateField
          label="Birth Date"
          optional
          showAge
          value={form.values.birthDate}
          onChangeText={(date) => form.setValue('birthDate', date)}
          onBlur={() => form.leave('birthDate')}
          error={form.errors.birthDate}
          disabled={busy}
        />
      </ErrorSpot>
    </View>
  );
}

const styles = StyleSheet.create({ fields: { gap: space[5] } });
