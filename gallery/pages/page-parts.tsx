import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/presentation/Button';
import { ChoiceChip } from '@/presentation/choices/ChoiceChip';
import { TextLink } from '@/presentation/TextLink';
import { homeType } from '@/presentation/textStyles';
import { risk } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { Card } from '@/screenkit/cards/Card';
import { CardSurface } from '@/screenkit/cards/CardSurface';
import { GroupHeader } from '@/screenkit/cards/GroupHeader';
import { SectionHeader, SectionLabel } from '@/screenkit/cards/SectionHeader';
import { FieldGroup } from '@/screenkit/forms/FieldGroup';
import { Toggle } from '@/screenkit/forms/Toggle';
import { Callout, CalloutText } from '@/screenkit/notices/Callout';
import { Note } from '@/screenkit/notices/Note';
import { LabelledProgress, ProgressBar } from '@/screenkit/progress/ProgressBar';
import { ProgressRing } from '@/screenkit/progress/ProgressRing';

/** Notices, cards, headings, progress and switches. */
export default function PageParts() {
  const { paint, text } = usePresentation();
  const [isOn, setIsOn] = useState(true);
  const [dismissed, setDismissed] = useState(false);

  return (
    <ScrollView contentContainerStyle={styles.page}>
      <View style={styles.row}>
        <Toggle label="Class Reminders" value={isOn} onValueChange={setIsOn} />
        <Toggle label="Wi-Fi Only" value={!isOn} onValueChange={() => setIsOn(!isOn)} />
        <Toggle label="Refuses" value={false} onValueChange={() => undefined} />
        <Toggle label="Class Reminders" value onValueChange={setIsOn} disabled />
        <Toggle label="Class Reminders" value={false} onValueChange={setIsOn} disabled />
      </View>
      <View style={styles.row}>
        <ProgressRing percent={42} />
        <ProgressRing percent={100} tint={risk.warning.fill} />
        <ProgressRing percent={0} size={48} />
        <ProgressRing percent={null} size={48} label="Written Works —" />
      </View>
      <LabelledProgress label="Attendance" value="38 / 45" percent={84} />
      <ProgressBar percent={130} fillColor={risk.critical.fill} accessibilityLabel="Grades" />

      {!dismissed && (
        <Callout title="Class Reminders" onDismiss={() => setDismissed(true)}>
          Waiting for Wi-Fi
        </Callout>
      )}
      <Callout
        tone="warning"
        title="Notifications are off for ELOM"
        action={<Button label="Open Phone Settings" variant="secondary" size="md" />}
      >
        Turn them on in your phone’s settings to get class reminders.
      </Callout>
      <Callout tone="danger">Could not save reminder preferences. Please try again.</Callout>
      <Callout tone="success" title="Saved" />
      <Callout tone="neutral">
        <CalloutText>Turn them on in your phone’s settings to get class reminders.</CalloutText>
        <CalloutText quiet translate={false}>
          45 · 12
        </CalloutText>
      </Callout>
      <Note>Blank scores stay unscored; recorded zeroes count.</Note>
      <Note icon="online" title="Choose a Subject First">
        Go back to Subject and choose one to see its grade weights.
      </Note>

      <SectionHeader label={text('Students')} actionLabel={text('View All')} onAction={() => {}} />
      <SectionLabel tone="brand">{text('Students')}</SectionLabel>
      <GroupHeader label="Archived Classes" count={3} actionLabel="Clear" onAction={() => {}} />
      <Card>
        <Text style={paint(homeType.rowTitle)}>Grade 8 Sampaguita</Text>
      </Card>
      <Card accessibilityLabel="Open Grade 8 Sampaguita" onPress={() => {}}>
        <Text style={paint(homeType.rowTitle)}>Grade 8 Sampaguita</Text>
      </Card>
      <CardSurface>
        <View style={styles.panel} />
      </CardSurface>
      <FieldGroup
        label="Class Look"
        optional
        hint="Tap one to fill in the name."
        trailing={<TextLink label="Change" onPress={() => {}} />}
      >
        <View style={styles.row}>
          <ChoiceChip label="Rose" selected onPress={() => {}} />
        </View>
      </FieldGroup>
      <FieldGroup label="Meeting Days" error="Choose at least one day.">
        <View style={styles.row}>
          <ChoiceChip label="Rose" selected={false} onPress={() => {}} />
        </View>
      </FieldGroup>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { gap: space[4], padding: space[5] },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: space[3] },
  panel: { height: 60, backgroundColor: '#4A90E2' },
});
