import { useState } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { Button } from '@/presentation/Button';
import { ChoiceSheet } from '@/presentation/sheet/ChoiceSheet';
import { ClassSortSheet } from '@/presentation/sheet/ClassSortSheet';
import type { SortDirection } from '@/presentation/sheet/SortSheet';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

const CLASSES = ['Reading', 'Araling Panlipunan at Edukasyon sa Pagpapakatao', 'Science'].flatMap(
  (subject) =>
    ['Rose', 'Sampaguita', 'Narra', 'Molave'].map((section) => `${subject} · ${section}`),
);

/** The sheets that ask for one choice. */
export default function ChoiceSheets() {
  const { paint } = usePresentation();
  const [open, setOpen] = useState<'filter' | 'class' | 'sort' | null>(null);
  const [chosenClass, setChosenClass] = useState<string | null>(null);
  const [starred, setStarred] = useState('all');
  const [sort, setSort] = useState<'subject' | 'section' | 'schedule' | 'size' | 'status'>(
    'status',
  );
  const [direction, setDirection] = useState<SortDirection>('asc');
  const close = () => setOpen(null);

  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Button label="Filter Classes" onPress={() => setOpen('filter')} />
      <Button label="Class" onPress={() => setOpen('class')} />
      <Button label="Sort" onPress={() => setOpen('sort')} />
      <Text testID="choices" style={paint(homeType.body)}>
        {[starred, chosenClass, sort, direction].join(', ')}
      </Text>
      <ChoiceSheet
        visible={open === 'filter'}
        onDismiss={close}
        title="Filter Classes"
        options={[
          { value: 'all', label: 'All Classes', icon: 'classes' },
          { value: 'starred', label: 'Starred', icon: 'star' },
        ]}
        selected={starred}
        onSelect={setStarred}
      />
      <ChoiceSheet
        visible={open === 'class'}
        onDismiss={close}
        title="Class"
        options={CLASSES.map((label) => ({
          value: label,
          label,
          icon: 'classes',
          nativeLabel: true,
          separated: label.endsWith('Rose'),
        }))}
        selected={chosenClass}
        onSelect={setChosenClass}
        clear={{ label: 'All Classes', icon: 'roster' }}
        onClear={() => setChosenClass(null)}
      />
      <ClassSortSheet
        visible={open === 'sort'}
        onDismiss={close}
        sort={sort}
        onSort={setSort}
        direction={direction}
        onDirection={setDirection}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({ page: { padding: space[5], gap: space[3] } });
