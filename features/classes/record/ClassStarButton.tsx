import { color } from '@/presentation/tokens/colours';
import { starId, useIsStarred, useStarredStore } from '@/records/preferences/starredStore';
import { HeaderButton } from '@/screenkit/headers/HeaderButton';
import { showStarFeedback } from './showStarFeedback';

type ClassStarButtonProps = { classId: string; subjectName: string };

/** Keeps a class among the teacher's shortcuts. */
export function ClassStarButton({ classId, subjectName }: ClassStarButtonProps) {
  const id = starId('class', classId);
  const isStarred = useIsStarred(id);
  return (
    <HeaderButton
      icon="star"
      label={isStarred ? `Remove ${subjectName} From Starred` : `Add ${subjectName} To Starred`}
      selected={isStarred}
      color={isStarred ? color.warningFill : color.textPrimary}
      onPress={() => {
        useStarredStore.getState().toggle(id);
        showStarFeedback(id, subjectName);
      }}
    />
  );
}
