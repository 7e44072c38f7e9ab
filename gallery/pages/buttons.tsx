import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button, type ButtonVariant } from '@/presentation/Button';
import { IconButton, type IconButtonVariant } from '@/presentation/IconButton';
import { TextLink } from '@/presentation/TextLink';
import { space } from '@/presentation/tokens/sizes';

const VARIANTS: ButtonVariant[] = [
  'primary',
  'secondary',
  'neutral',
  'tinted',
  'danger',
  'danger-tinted',
  'danger-solid',
  'ink',
];
const ROUND: IconButtonVariant[] = ['sunken', 'tint', 'plain', 'primary', 'outline'];

export default function Buttons() {
  const [starred, setStarred] = useState(false);
  return (
    <ScrollView contentContainerStyle={styles.page}>
      {VARIANTS.map((variant) => (
        <Button key={variant} variant={variant} label="Save Changes" icon="check" />
      ))}
      <Button label="Save Changes" icon="check" disabled />
      <View style={styles.row}>
        <Button label="Cancel" variant="neutral" size="md" containerStyle={styles.half} />
        <Button label="Save Changes" size="md" loading containerStyle={styles.half} />
      </View>
      <Button label="Add another guardian contact for this learner to the class list" />
      <View style={styles.row}>
        {ROUND.map((variant) => (
          <IconButton key={variant} variant={variant} name="edit" label="Edit" />
        ))}
        <IconButton name="delete" label="Delete" disabled />
        <IconButton
          name="star"
          label="Star"
          selected={starred}
          onPress={() => setStarred(!starred)}
        />
      </View>
      <View style={styles.row}>
        <TextLink label="See all" />
        <TextLink label="Cancel" tone="quiet" />
        <TextLink label="See all" disabled />
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { gap: space[3], padding: space[5] },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: space[2] },
  half: { flex: 1 },
});
