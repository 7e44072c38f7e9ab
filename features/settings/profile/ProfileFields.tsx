import { isHonorific } from '@/domain/people/honorifics';
import { Field } from '@/presentation/fields/Field';
import { FieldAppearanceProvider } from '@/presentation/fields/fieldAppearance';
import { textField, useTextInputs } from '@/presentation/fields/textInputs';
import { DateField } from '@/presentation/pickers/DateField';
import { usePresentation } from '@/presentation/usePresentation';
import { ErrorSpot } from '@/screenkit/forms/ErrorSpot';
import { HonorificField } from '@/screenkit/forms/HonorificField';
import { ProfileSection } from './ProfileSection';
import type { ProfileEditor } from './useProfileEditor';

const TEXTS = ['firstName', 'lastName', 'nickname'] as const;

export function ProfileFields({ editor }: { editor: ProfileEditor }) {
  const { text } = usePresentation();
  const inputs = useTextInputs(TEXTS);
  const { form, errors, spots, saving, change } = editor;
  const field = (name: keyof typeof inputs) => textField(name, { form, errors, inputs, change });

  return (
    <FieldAppearanceProvider value="raised">
      <ProfileSection
        title="Personal details"
        description="How you appear on your classes and in ELOM."
      >
        <ErrorSpot spots={spots} field="firstName">
          <Field
            {...field('firstName')}
            label="First Name"
            placeholder={text('e.g. Ana Marie')}
            autoCapitalize="words"
            autoComplete="given-name"
            readOnly={saving}
          />
        </ErrorSpot>
        <ErrorSpot spots={spots} field="lastName">
          <Field
            {...field('lastName')}
            label="Last Name"
            placeholder={text('e.g. Villareal')}
            autoCapitalize="words"
            autoComplete="family-name"
            readOnly={saving}
          />
        </ErrorSpot>
        <ErrorSpot spots={spots} field="honorific">
          <HonorificField
            value={form.honorific}
            onChange={(value) => change({ honorific: isHonorific(value) ? value : undefined })}
            error={errors.honorific}
            hint="Used with your name in ELOM."
            disabled={saving}
          />
        </ErrorSpot>
        <ErrorSpot spots={spots} field="nickname">
          <Field
            {...field('nickname')}
            label="Nickname"
            optional
            placeholder={text('What should we call you?')}
            hint="Used as your preferred name on Home."
            autoCapitalize="words"
            returnKeyType="done"
            readOnly={saving}
          />
        </ErrorSpot>
        <ErrorSpot spots={spots} field="birthDate">
          <DateField
            label="Birth Date"
            optional
            showAge
            value={form.birthDate}
            onChangeText={(birthDate) => change({ birthDate })}
            error={errors.birthDate}
            disabled={saving}
          />
        </ErrorSpot>
      </ProfileSection>
    </FieldAppearanceProvider>
  );
}
