import { useRef } from 'react';
import type { TextInput } from 'react-native';
import { HONORIFICS, isHonorific } from '@/domain/people/honorifics';
import { Dropdown } from '@/presentation/dropdown/Dropdown';
import { Field } from '@/presentation/fields/Field';
import { FieldAppearanceProvider } from '@/presentation/fields/fieldAppearance';
import { DateField } from '@/presentation/pickers/DateField';
import { usePresentation } from '@/presentation/usePresentation';
import { ErrorSpot } from '@/screenkit/forms/ErrorSpot';
import { ProfileSection } from './ProfileSection';
import type { ProfileEditor } from './useProfileEditor';

const TITLES = HONORIFICS.map((honorific) => ({ value: honorific, label: honorific }));

export function ProfileFields({ editor }: { editor: ProfileEditor }) {
  const { text } = usePresentation();
  const lastName = useRef<TextInput>(null);
  const nickname = useRef<TextInput>(null);
  const { form, errors, spots, saving, setValue } = editor;

  return (
    <FieldAppearanceProvider value="raised">
      <ProfileSection
        title="Personal details"
        description="How you appear on your classes and in ELOM."
      >
        <ErrorSpot spots={spots} field="firstName">
          <Field
            label="First Name"
            value={form.firstName}
            onChangeText={(value) => setValue('firstName', value)}
            error={errors.firstName}
            placeholder={text('e.g. Ana Marie')}
            autoCapitalize="words"
            autoComplete="given-name"
            next={lastName}
            readOnly={saving}
          />
        </ErrorSpot>
        <ErrorSpot spots={spots} field="lastName">
          <Field
            ref={lastName}
            label="Last Name"
            value={form.lastName}
            onChangeText={(value) => setValue('lastName', value)}
            error={errors.lastName}
            placeholder={text('e.g. Villareal')}
            autoCapitalize="words"
            autoComplete="family-name"
            next={nickname}
            readOnly={saving}
          />
        </ErrorSpot>
        <ErrorSpot spots={spots} field="honorific">
          <Dropdown
            label="Title"
            title="How should ELOM address you?"
            placeholder={text('Select your title')}
            options={TITLES}
            value={form.honorific}
            onChange={(value) => setValue('honorific', isHonorific(value) ? value : undefined)}
            error={errors.honorific}
            hint="Used with your name in ELOM."
            disabled={saving}
          />
        </ErrorSpot>
        <ErrorSpot spots={spots} field="nickname">
          <Field
            ref={nickname}
            label="Nickname"
            optional
            value={form.nickname}
            onChangeText={(value) => setValue('nickname', value)}
            error={errors.nickname}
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
            onChangeText={(value) => setValue('birthDate', value)}
            error={errors.birthDate}
            disabled={saving}
          />
        </ErrorSpot>
      </ProfileSection>
    </FieldAppearanceProvider>
  );
}
