import { Text } from 'react-native';
import type { GradingSystem } from '@/domain/grading/gradingConfig';
import { homeType } from '@/presentation/textStyles';
import { usePresentation } from '@/presentation/usePresentation';

const NOTES: Record<GradingSystem, string> = {
  quarters: 'Showing classes that use four quarters.',
  terms: 'Showing classes that use three terms.',
};

type GradingSystemNoteProps = {
  /** The grading system of the classes that are listed. */
  shown: GradingSystem;
  /** The grading systems of all the teacher's classes. */
  available: readonly GradingSystem[];
};

/** Tells a teacher who has classes of both grading systems why some of them aren't listed. */
export function GradingSystemNote({ shown, available }: GradingSystemNoteProps) {
  const { paint, text } = usePresentation();
  return available.length > 1 ? (
    <Text style={paint(homeType.body)}>{text(NOTES[shown])}</Text>
  ) : null;
}
