import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { appInfo } from '@/platform/appInfo';
import { buildSettings } from '@/platform/buildSettings';
import { links } from '@/platform/links';
import { Announced } from '@/presentation/Announced';
import { Button } from '@/presentation/Button';
import { Field } from '@/presentation/fields/Field';
import { Heading } from '@/presentation/Heading';
import { NamedGroup } from '@/presentation/NamedGroup';
import { SettingsRows } from '@/presentation/settings/SettingsRows';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { SectionLabel } from '@/screenkit/cards/SectionHeader';
import { useSaving } from '@/screenkit/forms/useSaving';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Screen } from '@/screenkit/page/Screen';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { useToast } from '@/shell/toasts/toastStore';
import { CheckRow } from './feedback/CheckRow';
import { feedbackMail, PROBLEMS, type Problem } from './feedback/feedbackMail';
import { type Place, PlaceField } from './feedback/PlaceField';

const LEAST_LENGTH = 6;
const MOST_LENGTH = 1000;

/** Prepares a mail to support. The teacher sends it from the mail app, or not at all. */
export function Feedback() {
  const { paint, text, format } = usePresentation();
  const toast = useToast();
  const back = useBackOr('/settings');
  const { save } = useSaving();
  const [problems, setProblems] = useState<ReadonlySet<Problem>>(new Set());
  const [description, setDescription] = useState('');
  const [place, setPlace] = useState<Place>();
  const { supportEmail } = buildSettings;
  const length = description.trim().length;
  const isComplete = problems.size > 0 && length >= LEAST_LENGTH;

  function toggle(problem: Problem) {
    setProblems((chosen) =>
      chosen.has(problem)
        ? new Set([...chosen].filter((other) => other !== problem))
        : new Set([...chosen, problem]),
    );
  }

  async function openMail() {
    const feedback = { problems, place: place?.label, description };
    const address = feedbackMail(feedback, supportEmail, appInfo.version ?? '1.0.0');
    const isOpen = await openIfPossible(address);
    if (isOpen) {
      back();
      return 'left' as const;
    }
    toast(format('No mail app on this phone. Write to {0}.', [supportEmail]), 'offline');
  }

  function advice() {
    if (problems.size === 0) return text('Choose what went wrong to continue.');
    if (!isComplete) return text('Add a little more detail to continue.');
    return format('Opens your mail app with a message to {0}. Nothing is sent until you send it.', [
      supportEmail,
    ]);
  }

  return (
    <Screen
      header={<ScreenHeader title={text('Feedback')} onBack={back} />}
      footer={
        <View style={styles.footer}>
          <Button
            label="Open Mail App"
            variant="ink"
            icon="email"
            disabled={!isComplete}
            onPress={() => void save(openMail, 'That did not go through. Try again in a moment.')}
          />
          <Announced>
            <Text style={paint([homeType.quoteNote, styles.advice])}>{advice()}</Text>
          </Announced>
        </View>
      }
    >
      <View style={styles.page}>
        <Heading style={paint(homeType.section)}>
          {text('Tell us the problem you encountered')}
        </Heading>
        <View style={styles.problems}>
          <SectionLabel>{text('What Went Wrong')}</SectionLabel>
          <NamedGroup role="group" label={text('What Went Wrong')}>
            <SettingsRows>
              {PROBLEMS.map(({ value, label }) => (
                <CheckRow
                  key={value}
                  label={label}
                  checked={problems.has(value)}
                  onPress={() => toggle(value)}
                />
              ))}
            </SettingsRows>
          </NamedGroup>
        </View>
        <Field
          label="What Happened"
          placeholder={text('What did you do, and what did ELOM do instead?')}
          value={description}
          onChangeText={setDescription}
          hint={
            length === 0
              ? 'Please do not include student names, LRNs or marks — this leaves the app as ordinary email.'
              : format('{0} characters left', [MOST_LENGTH - description.length])
          }
          multiline
          maxLength={MOST_LENGTH}
          autoCapitalize="sentences"
        />
        <PlaceField place={place} onChange={setPlace} />
      </View>
    </Screen>
  );
}

/** Tells whether the phone has a mail app, which then has the message. */
async function openIfPossible(address: string): Promise<boolean> {
  try {
    if (!(await links.canOpen(address))) return false;
    await links.open(address);
    return true;
  } catch {
    return false;
  }
}

const styles = StyleSheet.create({
  page: { gap: space[6] },
  problems: { gap: space[3] },
  footer: { gap: space[2] },
  advice: { textAlign: 'center' },
});
