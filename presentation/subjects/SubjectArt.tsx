import type { SubjectGroupId } from '@/domain/grading/subjectGroups';
import { StillPicture } from '@/platform/views/stillPicture';
import { subjectLook } from './subjectLook';

/** A subject group's illustration. The texts around it say what it shows. */
export const SubjectArt = ({ group, size }: { group: SubjectGroupId; size: number }) => (
  <StillPicture source={subjectLook(group).art} size={size} />
);
