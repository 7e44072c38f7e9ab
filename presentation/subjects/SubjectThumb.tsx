import { StyleSheet, View } from 'react-native';
import type { SubjectGroupId } from '@/domain/grading/subjectGroups';
import { space } from '../tokens/sizes';
import { usePresentation } from '../usePresentation';
import { SubjectArt } from './SubjectArt';
import { SubjectGradient } from './SubjectSurface';
import { subjectLook } from './subjectLook';

/** A small tile with a subject's illustration. The row or card around it carries the label. */
export function SubjectThumb({
  group,
  size = space[12],
}: {
  group: SubjectGroupId;
  size?: number;
}) {
  const { tint } = usePresentation();
  return (
    <View
      aria-hidden
      style={[
        styles.tile,
        {
          width: size,
          height: size,
          borderRadius: Math.round(size * 0.28),
          borderColor: tint(subjectLook(group).theme.edge, 'border'),
        },
      ]}
    >
      <SubjectGradient group={group} />
      <SubjectArt group={group} size={Math.round(size * 0.86)} />
    </View>
  );
}

const styles = StyleSheet.create({
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderWidth: StyleSheet.hairlineWidth,
  },
});
