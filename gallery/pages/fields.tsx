import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, type TextInput, View } from 'react-native';
import { Button } from '@/presentation/Button';
import { Field } from '@/presentation/fields/Field';
import {
  type FieldAppearance,
  FieldAppearanceProvider,
} from '@/presentation/fields/fieldAppearance';
import { PasswordField } from '@/presentation/fields/PasswordField';
import { SearchField } from '@/presentation/fields/SearchField';
import { useFieldErrors } from '@/presentation/fields/useFieldErrors';
import { TextLink } from '@/presentation/TextLink';
import { space } from '@/presentation/tokens/sizes';

export default function Fields() {
  const [appearance, setAppearance] = useState<FieldAppearance>('outlined');
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Button
        variant="neutral"
        size="md"
        label={appearance === 'raised' ? 'Outlined' : 'Raised'}
        onPress={() => setAppearance(appearance === 'raised' ? 'outlined' : 'raised')}
      />
      <FieldAppearanceProvider value={appearance}>
        <Form />
      </FieldAppearanceProvider>
    </ScrollView>
  );
}

function Form() {
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('secret');
  const [phone, setPhone] = useState('+639171234567');
  const [notes, setNotes] = useState('');
  const [search, setSearch] = useState('Reyes');
  const passwordField = useRef<TextInput>(null);
  const { errors, show } = useFieldErrors({ email, password });

  return (
    <View style={styles.form}>
      <Field
        label="Email"
        value={email}
        onChangeText={setEmail}
        error={errors.email}
        hint="We use it to sign you in."
        placeholder="name@school.ph"
        next={passwordField}
        labelAccessory={<TextLink label="Help" />}
      />
      <PasswordField
        ref={passwordField}
        label="Password"
        value={password}
        onChangeText={setPassword}
        error={errors.password}
      />
      <Button
        label="Continue"
        onPress={() =>
          show({
            email: email.includes('@') ? undefined : 'Enter a valid email address.',
            password: password.length > 7 ? undefined : 'Use at least 8 characters.',
          })
        }
      />
      <Field label="Mobile Number" mask="phone" optional value={phone} onChangeText={setPhone} />
      <Field label="Notes" multiline optional value={notes} onChangeText={setNotes} />
      <Field
        label="School"
        value="San Isidro National High School"
        readOnly
        onChangeText={setNotes}
      />
      <Field
        label="School"
        value="San Isidro National High School"
        disabled
        error="Enter the name of the school."
        onChangeText={setNotes}
      />
      <SearchField
        label="Search Students"
        placeholder="Search"
        value={search}
        onChangeText={setSearch}
      />
      <SearchField
        label="Search Students"
        placeholder="Search"
        shape="pill"
        value={search}
        onChangeText={setSearch}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { gap: space[4], padding: space[5] },
  form: { gap: space[4] },
});
