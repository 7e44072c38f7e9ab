import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { cardShadow } from '@/presentation/cardParts';
import { SubjectChip, SubjectCodeChip } from '@/presentation/subjects/SubjectChip';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { useLargeTitleSlot } from '@/screenkit/page/screenContexts';
import { ClassIdentityPanel, type ClassIdentityPanelProps } from '../day/ClassIdentityPanel';
import { useClassHeroHandoff } from '../handoff/useClassHeroHandoff';

type ClassHeroProps = Omit<ClassIdentityPanelProps, 'badge' | 'identityInHeader'> & {
  classId: string | null;
  subjectCode: string | null;
};

const INSET = space[1.5];

/** The head of a class page, into which the pressed class card flies. */
export const ClassHero = memo(function ClassHero(props: ClassHeroProps) {
  const { classId, subjectCode, onNameBottom, ...panel } = props;
  const { paint } = usePresentation();
  const title = useLargeTitleSlot();
  const handoff = useClassHeroHandoff(classId, () => (
    <ClassHero {...props} classId={null} onNameBottom={undefined} />
  ));
  const code = subjectCode?.trim();
  return (
    <View
      ref={handoff.ref}
      collapsable={false}
      onLayout={handoff.onLayout}
      style={[paint([styles.frame, cardShadow]), handoff.hidden && styles.hidden]}
    >
      <ClassIdentityPanel
        {...panel}
        badge={
          code ? (
            <SubjectCodeChip group={panel.group} code={code} />
          ) : (
            <SubjectChip group={panel.group} />
          )
        }
        identityInHeader={title?.collapsed}
        onNameBottom={onNameBottom && ((bottom) => onNameBottom(bottom + INSET))}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  frame: { padding: INSET, borderRadius: radius.xl, backgroundColor: color.surfaceCard },
  hidden: { opacity: 0 },
});
