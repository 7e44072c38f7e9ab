/*
 * Opens confirm and alert dialogs one at a time and logs how each was answered, next to a small
 * form whose unsaved edits are guarded. The dialogs share one `open` value and one answer helper
 * that logs and closes. The form compares the typed name with the last saved one, and that
 * comparison drives the guard, whose confirmation is rendered with the page.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { Button } from '@/presentation/Button';
import { Field } from '@/presentation/fields/Field';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { AlertModal } from '@/screenkit/questions/AlertModal';
import { ConfirmModal } from '@/screenkit/questions/ConfirmModal';
import { useUnsavedChanges } from '@/screenkit/questions/useUnsavedChanges';

type Question = 'confirm' | 'busy' | 'one answer' | 'two answers' | 'long';

/** Questions in their shapes, and a form that guards its edits. */
export default function Questions() {
  const { paint } = usePresentation();
  const router = useRouter();
  // A single value names the open question, so two of these dialogs cannot be visible together;
  // null means that none is.
  const [open, setOpen] = useState<Question | null>(null);
  const [answers, setAnswers] = useState<string[]>([]);
  const [name, setName] = useState('');
  const [saved, setSaved] = useState('');
  const [saving, setSaving] = useState(false);
  // The form counts as edited only while the two names differ, so typing the saved name back in
  // clears the mark without a save.
  const guard = useUnsavedChanges(name !== saved, saving);

  // Calling this during render only builds the handler. The logging and closing happen when a
  // dialog calls the function it returned.
  const answer = (said: string) => () => {
    setAnswers((earlier) => [...earlier, said]);
    setOpen(null);
  };
  // Spread into both the plain and the busy dialog, which differ in `busy` and in the kind that
  // makes them visible.
  const deleteLearner = {
    title: 'Delete Student',
    message: 'These edits have not been saved on this device.',
    confirmLabel: 'Delete Student',
    onConfirm: answer('confirmed'),
    onCancel: answer('cancelled'),
  };

  // The 'one answer' alert passes a secondary label but no onSecondary, and its text says that the
  // label is not expected to appear. Go Back replaces the route with the gallery when there is no
  // history to go back to, for instance when the page was opened directly.
  return (
    <ScrollView contentContainerStyle={styles.page}>
      {(['confirm', 'busy', 'one answer', 'two answers', 'long'] as const).map((kind) => (
        <Button key={kind} label={kind} size="md" onPress={() => setOpen(kind)} />
      ))}
      <Text testID="answers" style={paint(homeType.body)}>
        {answers.join(', ')}
      </Text>
      <Field label="Nickname" value={name} onChangeText={setName} />
      <Button
        label="Save Changes"
        variant="ink"
        loading={saving}
        onPress={() => {
          setSaving(true);
          // Keeps the button in its loading state for a second and a half before the name counts
          // as saved.
          setTimeout(() => {
            setSaving(false);
            // This is the name as it stood at the press: after saving "Ana", a letter typed during
            // the wait leaves the form edited again.
            setSaved(name);
            // The setters above may only queue a render, so the guard can still hold the earlier
            // values; this call does not wait for that render.
            guard.allowExit();
          }, 1500);
        }}
      />
      <Button
        label="Go Back"
        variant="secondary"
        onPress={() => (router.canGoBack() ? router.back() : router.replace('/gallery' as never))}
      />
      {guard.confirmation}

      <ConfirmModal {...deleteLearner} visible={open === 'confirm'} />
      <ConfirmModal {...deleteLearner} visible={open === 'busy'} busy />
      <AlertModal
        visible={open === 'one answer'}
        tone="success"
        title="Saved"
        message="An internet connection is needed to save your profile."
        primaryLabel="Done"
        onPrimary={answer('done')}
        secondaryLabel="Never shown"
      />
      <AlertModal
        visible={open === 'two answers'}
        title="Sign Out"
        message="An internet connection is needed to save your profile."
        primaryLabel="Stay"
        onPrimary={answer('stayed')}
        secondaryLabel="Sign Out"
        onSecondary={answer('left')}
        onDismiss={answer('dismissed')}
      />
      <AlertModal
        visible={open === 'long'}
        tone="warning"
        title="These edits have not been saved on this device."
        message={'These edits have not been saved on this device. '.repeat(40)}
        primaryLabel="Done"
        onPrimary={answer('done')}
        secondaryLabel="Cancel"
        onSecondary={answer('cancelled')}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({ page: { gap: space[3], padding: space[5] } });
