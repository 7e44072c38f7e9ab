import { FocusCard } from './FocusCard';
import { FocusDone } from './FocusDone';
import type { Register } from './useRegister';

type OneByOneProps = { register: Register; onReview: () => void };

/** The learner whose turn it is, or what the register came to when all have had theirs. */
export function OneByOne({ register, onReview }: OneByOneProps) {
  const { rows, cursor, counts } = register;
  const learner = rows[cursor];
  if (!learner) {
    return (
      <FocusDone
        counts={counts}
        total={rows.length}
        onReview={onReview}
        onStartOver={register.startOver}
      />
    );
  }
  return (
    <FocusCard
      studentId={learner.id}
      name={learner.name}
      lrn={learner.lrn}
      position={cursor + 1}
      total={rows.length}
      status={learner.status}
      canUndo={cursor > 0}
      onMark={(status) => register.markCurrent(learner.id, status)}
      onUndo={register.undo}
      onSkip={register.skip}
    />
  );
}
