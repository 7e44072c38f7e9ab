import { StyleSheet, View } from 'react-native';
import {
  GRADING_ORDER_NAME,
  type GradingOrder,
  type SubjectGroupId,
  subjectGroupsOf,
} from '@/domain/grading/subjectGroups';
import { ChoiceCard } from '@/presentation/choices/ChoiceCard';
import { Heading } from '@/presentation/Heading';
import { NamedGroup } from '@/presentation/NamedGroup';
import { SubjectThumb } from '@/presentation/subjects/SubjectThumb';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

type SubjectGroupPickerProps = {
  value: SubjectGroupId;
  onChange: (group: SubjectGroupId) => void;
  disabled?: boolean;
};

const ORDERS: readonly GradingOrder[] = ['do8_2015', 'do15_2026'];

/** All subject groups with their illustrations, by the order that defines them. */
export function SubjectGroupPicker({ value, onChange, disabled = false }: SubjectGroupPickerProps) {
  const { paint, text } = usePresentation();
  return (
    <View style={styles.orders}>
      {ORDERS.map((order) => (
        <View key={order} style={styles.order}>
          <Heading style={paint(homeType.group)}>{text(GRADING_ORDER_NAME[order])}</Heading>
          <NamedGroup label={text(GRADING_ORDER_NAME[order])} style={styles.groups}>
            {subjectGroupsOf(order).map(({ id, label, fullLabel, stage }) => (
              <ChoiceCard
                key={id}
                nativeLabel
                leading={<SubjectThumb group={id} size={space[12]} />}
                title={text(label)}
                subtitle={stage}
                accessibilityLabel={`${text(fullLabel)}, ${stage}`}
                selected={id === value}
                disabled={disabled}
                onPress={() => onChange(id)}
              />
            ))}
          </NamedGroup>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  orders: { gap: space[6] },
  order: { gap: space[3] },
  groups: { gap: space[2] },
});
