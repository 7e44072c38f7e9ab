import type { ComponentWeights } from '@/domain/grading/gradeComponents';
import { GRADE_COMPONENT_SHORT, GRADE_COMPONENTS } from '@/domain/grading/gradeComponents';
import { ChoiceCard } from '@/presentation/choices/ChoiceCard';
import { usePresentation } from '@/presentation/usePresentation';
import { SplitBar } from '../parts/SplitBar';

type WeightCardProps = {
  /** An English text to translate, as the subtitle. */
  title: string;
  subtitle: string;
  split: ComponentWeights;
  selected: boolean;
  suggested?: boolean;
  disabled?: boolean;
  onPress: () => void;
};

/** A split of the period grade to choose. */
export function WeightCard({
  title,
  subtitle,
  split,
  suggested = false,
  ...choice
}: WeightCardProps) {
  const { text } = usePresentation();
  const weights = GRADE_COMPONENTS.map(
    (component) => `${GRADE_COMPONENT_SHORT[component]} ${split[component]} percent`,
  ).join(', ');
  const spoken = `${title}. ${subtitle}. ${weights}.`;
  return (
    <ChoiceCard
      {...choice}
      title={title}
      subtitle={subtitle}
      badge={suggested ? text('Suggested') : undefined}
      accessibilityLabel={suggested ? `${spoken} Suggested for this subject.` : spoken}
    >
      <SplitBar split={split} />
    </ChoiceCard>
  );
}
