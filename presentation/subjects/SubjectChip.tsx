import { StyleSheet, Text, type TextProps, View } from 'react-native';
import type { SubjectGroupId } from '@/domain/grading/subjectGroups';
import { radius, space } from '../tokens/sizes';
import { fontRN, fontSize } from '../tokens/type';
import { usePresentation } from '../usePresentation';
import { subjectLook } from './subjectLook';

type SubjectChipProps = { group: SubjectGroupId; numberOfLines?: number };

/** Names a subject group in its family's colours. */
export function SubjectChip({ group, numberOfLines = 1 }: SubjectChipProps) {
  const { text } = usePresentation();
  return (
    <Chip group={group} numberOfLines={numberOfLines}>
      {text(subjectLook(group).info.label)}
    </Chip>
  );
}

/** Shows a subject's code as it is. */
export function SubjectCodeChip({ group, code }: { group: SubjectGroupId; code: string }) {
  return (
    <Chip group={group} numberOfLines={1} style={styles.code}>
      {code}
    </Chip>
  );
}

function Chip({ group, style, ...label }: TextProps & { group: SubjectGroupId }) {
  const { tint } = usePresentation();
  const { theme } = subjectLook(group);
  return (
    <View
      style={[
        styles.chip,
        {
          borderColor: tint(theme.edge, 'border'),
          backgroundColor: tint(theme.chip, 'background'),
        },
      ]}
    >
      <View style={[styles.dot, { backgroundColor: tint(theme.accent, 'background') }]} />
      <Text {...label} style={[styles.label, style, { color: tint(theme.accent) }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: space[1.5],
    maxWidth: '100%',
    paddingHorizontal: space[2.5],
    paddingVertical: space[1],
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.pill,
  },
  dot: { width: space[1.5], height: space[1.5], borderRadius: radius.pill },
  label: { flexShrink: 1, fontFamily: fontRN.sansBold, fontSize: fontSize.xs },
  code: { fontVariant: ['tabular-nums'] },
});
