/*
 * Shows two wizard steppers above a page of settings rows, choices and choice cards. The step, the
 * language and the theme are held in local state and reach no real setting. Choices are controlled
 * from here: each is selected when the state equals its name, and pressing it stores that name,
 * which deselects the others in the group.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { AddClassStepper } from '@/presentation/AddClassStepper';
import { NamedGroup } from '@/presentation/NamedGroup';
import { SettingsChoice, SettingsChoiceCards } from '@/presentation/settings/SettingsChoice';
import { SettingsRow } from '@/presentation/settings/SettingsRow';
import { SettingsGroup, SettingsRows } from '@/presentation/settings/SettingsRows';
import { settingsStyles } from '@/presentation/settings/settingsStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

/**
 * Wraps each label in the object that the stepper takes. It is built outside the component, so
 * every render passes the same array.
 */
const STEPS = ['Subject', 'Learners', 'Grading', 'Schedule', 'Review'].map((label) => ({
  label,
}));

/** The settings kit and the steps of a wizard. */
export default function Settings() {
  const { paint } = usePresentation();
  // Counted from zero, 2 is Grading. With `reached` fixed at 3, the first stepper opens with two
  // steps behind it, Schedule reached ahead and Review not yet reached; selecting a step moves
  // `step` but leaves `reached` alone.
  const [step, setStep] = useState(2);
  // Holds the displayed name itself, so the initial value must match an entry of the mapped list
  // exactly or no language starts selected.
  const [language, setLanguage] = useState('English');
  // Can only become Light or Dark, because the System card is disabled, has `selected` fixed to
  // false and gets a handler that does nothing.
  const [theme, setTheme] = useState('Dark');
  // For controls that are given a press handler but have nothing to do here. The Storage row
  // differs: it gets no onPress at all and shows a count instead.
  const nothing = () => undefined;

  // The second stepper gets only Subject and Learners and stays on the first, since its `current`
  // is a constant.
  return (
    <ScrollView>
      <AddClassStepper steps={STEPS} current={step} reached={3} onSelect={setStep} />
      <AddClassStepper steps={STEPS.slice(0, 2)} current={0} reached={0} onSelect={nothing} />
      <View style={[settingsStyles.page, styles.page]}>
        <SettingsGroup label="Appearance" description="How ELOM looks on this device." />
        <SettingsRows>
          <SettingsRow icon="theme" label="Theme" value="Light" onPress={nothing} opensSheet />
          <SettingsRow
            icon="language"
            label="Language"
            subtitle="The language of menus, buttons and messages on this device."
            onPress={nothing}
          />
          <SettingsRow
            icon="storage"
            label="Storage"
            trailing={<Text style={paint(settingsStyles.count)}>12</Text>}
          />
          <SettingsRow icon="logout" label="Sign Out" tone="danger" onPress={nothing} />
        </SettingsRows>
        <NamedGroup label="Language">
          <SettingsRows>
            {['English', 'Filipino'].map((name) => (
              <SettingsChoice
                key={name}
                label={name}
                nativeLabel
                selected={language === name}
                onPress={() => setLanguage(name)}
              />
            ))}
          </SettingsRows>
        </NamedGroup>
        <SettingsChoiceCards label="Theme">
          <SettingsChoice
            variant="card"
            icon="light-mode"
            label="Light"
            description="Bright surfaces for daylight use."
            selected={theme === 'Light'}
            onPress={() => setTheme('Light')}
          />
          <SettingsChoice
            variant="card"
            icon="dark-mode"
            label="Dark"
            description="Calm, dark surfaces for low-light use."
            selected={theme === 'Dark'}
            onPress={() => setTheme('Dark')}
          />
          <SettingsChoice
            variant="card"
            icon="system-mode"
            label="System"
            disabled
            selected={false}
            onPress={nothing}
          />
        </SettingsChoiceCards>
      </View>
    </ScrollView>
  );
}

/**
 * Comes after settingsStyles.page in the style array, so this side padding wins if both set it.
 */
const styles = StyleSheet.create({ page: { paddingHorizontal: space[5] } });
