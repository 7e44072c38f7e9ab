import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { cardShadow } from '@/presentation/cardParts';
import { PressSurface, ROW_PRESS_DELAY } from '@/presentation/PressSurface';
import { radius } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { useLrnVisibility } from '@/records/preferences/lrnVisibilityStore';
import type { StudentListEntry } from './readStudentList';
import { accessibleName } from './studentTexts';

/** What each layout of the list is given for a learner. */
export type StudentFormProps = {
  student: StudentListEntry;
  onOpen: (student: StudentListEntry) => void;
  /** The class by which the list is filtered. */
  classId: string | null;
};

type StudentSurfaceProps = StudentFormProps & {
  /** Makes the card as high as its neighbour. */
  fill?: boolean;
  faceStyle: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** A learner's card in any layout: the whole of it opens the learner. */
export function StudentSurface({
  student,
  onOpen,
  classId,
  fill = false,
  faceStyle,
  children,
}: StudentSurfaceProps) {
  const presentation = usePresentation();
  const isHidden = useLrnVisibility((state) => state.hidden);
  return (
    <PressSurface
      role="button"
      aria-label={accessibleName(student, isHidden, classId, presentation)}
      radius={radius.xl}
      fill={fill}
      pressDelay={ROW_PRESS_DELAY}
      onPress={() => onOpen(student)}
      containerStyle={[cardShadow, fill && styles.fill]}
      faceStyle={faceStyle}
    >
      {children}
    </PressSurface>
  );
}

const styles = StyleSheet.create({ fill: { flexGrow: 1 } });
