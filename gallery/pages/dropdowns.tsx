import { useState } from 'react';
import { ScrollView, StyleSheet, TextInput } from 'react-native';
import { Dropdown } from '@/presentation/dropdown/Dropdown';
import { translatedOptions } from '@/presentation/dropdown/translatedOptions';
import { FieldAppearanceProvider } from '@/presentation/fields/fieldAppearance';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

const SEXES = [
  { value: 'male', label: 'Male' },
  { value: 'female', label: 'Female' },
];

const SCALES = [
  { value: 'k12', label: 'Quarterly Assessment', hint: 'Written work 30%, performance tasks 50%' },
  { value: 'own', label: 'Reading', hint: 'Your own weights', nativeLabel: true },
  { value: 'none', label: 'Term' },
];

const MANY = Array.from({ length: 24 }, (_, index) => ({
  value: String(index),
  label: `Mataas na Paaralan ng Barangay Sampaguita ${index + 1}`,
  nativeLabel: true,
}));

/** Dropdowns in every state. */
export default function Dropdowns() {
  const { text } = usePresentation();
  const [sex, setSex] = useState('');
  const [scale, setScale] = useState('k12');
  const [school, setSchool] = useState('3');
  const sexes = translatedOptions(SEXES, text);
  const sexField = { label: 'Sex', options: sexes, value: sex, onChange: setSex };

  return (
    <ScrollView contentContainerStyle={styles.page}>
      <TextInput aria-label="Keyboard" style={styles.input} />
      <Dropdown {...sexField} hint="Optional" />
      <Dropdown {...sexField} optional error="Choose an option." />
      <Dropdown label="Grade Scale" options={SCALES} value={scale} onChange={setScale} />
      <Dropdown
        label="School"
        title="Choose School"
        options={MANY}
        value={school}
        onChange={setSchool}
      />
      <Dropdown {...sexField} value="male" disabled />
      <FieldAppearanceProvider value="raised">
        <Dropdown {...sexField} label="Consent" />
        <Dropdown {...sexField} label="Title" error="Choose an option." />
      </FieldAppearanceProvider>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { padding: space[5], gap: space[5] },
  input: { height: space[8], backgroundColor: '#798a9d' },
});
