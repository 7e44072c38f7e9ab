import { StyleSheet, View } from 'react-native';
import { cardShadow } from '@/presentation/cardParts';
import { SubjectChip, SubjectCodeChip } from '@/presentation/subjects/SubjectChip';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { useLargeTitleSlot } from '@/screenkit/page/screenContexts';
import { useClassHeroHandoff } from '../handoff/useClassHeroHandoff';
import { ClassIdentityPanel, type ClassIdentityPanelProps } from './ClassIdentityPanel';

type HeroPanelProps = Omit<ClassIdentityPanelProps, 'badge'> & { subjectCode: string | null };
type ClassHeroProps = Omit<HeroPanelProps, 'identityInHeader'> & { classId: string };

const INSET = space[1.5];

/** The head of a class page, into which the pressed class card flies. */
export function ClassHero(props: ClassHeroProps) {
  const { classId, onNameBottom, ...panel } = props;
  const title = useLargeTitleSlot();
  const { ref, onLayout, hidden } = useClassHeroHandoff(classId, () => <HeroPanel {...panel} />);
  return (
    <View ref={ref} collapsable={false} onLayout={onLayout} style={hidden && styles.hidden}>
      <HeroPanel
        {...panel}
        identityInHeader={title?.collapsed}
        onNameBottom={onNameBottom && ((bottom) => onNameBottom(bottom + INSET))}
      />
    </View>
  );
}

function HeroPanel({ subjectCode, ...panel }: HeroPanelProps) {
  const { paint } = usePresentation();
  const code = subjectCode?.trim();
  return (
    <View style={paint([styles.frame, cardShadow])}>
      <ClassIdentityPanel
        {...panel}
        badge={
          code ? (
            <SubjectCodeChip group={panel.group} code={code} />
          ) : (
            <SubjectChip group={panel.group} />
          )
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { padding: INSET, borderRadius: radius.xl, backgroundColor: color.surfaceCard },
  hidden: { opacity: 0 },
});
