/*
 * Previews loading placeholders in two ways. Filter chips choose which variant the skeleton list
 * draws, and a separate card wraps real text in slots that a button switches between loading and
 * loaded. The two states are independent, so the list keeps showing its skeleton whatever the card
 * does.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { Button } from '@/presentation/Button';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { Card } from '@/screenkit/cards/Card';
import { FilterChips } from '@/screenkit/filters/FilterChips';
import { SkeletonGroup } from '@/screenkit/skeletons/SkeletonGroup';
import { SkeletonList, type SkeletonVariant } from '@/screenkit/skeletons/SkeletonList';
import { SkeletonSlot } from '@/screenkit/skeletons/SkeletonSlot';

/**
 * The type rejects a misspelt variant but does not notice an absent one, so a variant added to
 * SkeletonVariant must be added here by hand to get a chip.
 */
const VARIANTS: SkeletonVariant[] = [
  'row',
  'class-row',
  'class-card',
  'class-grid',
  'student-card',
  'student-grid',
  'summary',
  'activity',
  'delivery',
  'contact',
  'assessment',
  'risk',
  'report',
  'form',
  'class-detail',
  'student-detail',
  'schedule',
];

/** What screens show while their records load. */
export default function Skeletons() {
  const { paint } = usePresentation();
  // The cast in the chips' onChange holds because the chip keys come from VARIANTS.
  const [variant, setVariant] = useState<SkeletonVariant>('row');
  // While true, the card still renders its text, with "0" in place of "45". The inline slot asks
  // for a minimum width of 120, more than a single digit would need.
  const [loading, setLoading] = useState(true);

  return (
    <ScrollView contentContainerStyle={styles.page}>
      <FilterChips
        scroll
        label="View"
        chips={VARIANTS.map((key) => ({ key, label: key }))}
        value={variant}
        onChange={(key) => setVariant(key as SkeletonVariant)}
      />
      <SkeletonList variant={variant} label="Loading classes" />
      <SkeletonGroup label="Loading classes" loading={loading}>
        <Card style={styles.card}>
          <SkeletonSlot inline minWidth={120}>
            <Text style={paint(homeType.figure)}>{loading ? '0' : '45'}</Text>
          </SkeletonSlot>
          <SkeletonSlot>
            <Text style={paint(homeType.body)}>Grade 8 Sampaguita</Text>
          </SkeletonSlot>
        </Card>
      </SkeletonGroup>
      <Button label="Done" variant="secondary" onPress={() => setLoading(!loading)} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { gap: space[4], padding: space[5] },
  card: { gap: space[2] },
});
