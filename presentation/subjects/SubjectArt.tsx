import { Image } from 'expo-image';
import type { SubjectGroupId } from '@/domain/grading/subjectGroups';
import { subjectLook } from './subjectLook';

/** A subject group's illustration. The texts around it say what it shows. */
export function SubjectArt({ group, size }: { group: SubjectGroupId; size: number }) {
  return (
    <Image
      source={subjectLook(group).art}
      contentFit="contain"
      transition={0}
      accessibilityLabel=""
      accessibilityIgnoresInvertColors
      style={{ width: size, height: size }}
    />
  );
}
