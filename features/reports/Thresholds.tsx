import { useRouter } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSession } from '@/backend/session/sessionStore';
import type { ResolvedThresholds } from '@/domain/grading/riskThresholds';
import { ChoiceSheet } from '@/presentation/sheet/ChoiceSheet';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { classTitle } from '@/records/classes/classTitle';
import type { TeacherClassCard } from '@/records/classes/teacherClasses';
import { useTeacherClasses } from '@/records/classes/useTeacherClasses';
import { reasonLabel } from '@/records/flags/riskTexts';
import { useAtRiskFlags } from '@/records/flags/useAtRiskFlags';
import { useLiveQuery } from '@/records/queries/useLiveQuery';
import { useActiveWorkspace } from '@/records/workspaces/useWorkspaces';
import { classOptions } from '@/screenkit/academics/classOptions';
import { EmptyState } from '@/screenkit/emptyStates/EmptyState';
import { ListPicker } from '@/screenkit/headers/ListPicker';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Note } from '@/screenkit/notices/Note';
import { Screen } from '@/screenkit/page/Screen';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { SkeletonList } from '@/screenkit/skeletons/SkeletonList';
import { RuleCard } from './thresholds/RuleCard';
import { readClassThresholds } from './thresholds/readClassThresholds';
import { RULES } from './thresholds/ruleTexts';

/** The rules by which the nightly check flags learners, class by class. */
export function Thresholds() {
  const { paint, text } = usePresentation();
  const router = useRouter();
  const back = useBackOr('/settings');
  const teacherId = useSession()?.user?.id ?? null;
  const workspace = useActiveWorkspace();
  const { loading, cards } = useTeacherClasses(teacherId);
  const [chosenId, setChosenId] = useState<string | null>(null);
  const chosen = cards.find(({ id }) => id === chosenId) ?? cards[0];

  return (
    <Screen
      header={
        <ScreenHeader
          title={text('Academic Thresholds')}
          subtitle={workspace?.name}
          barSubtitle=""
          onBack={back}
        />
      }
    >
      <View style={styles.page}>
        <Text style={paint(homeType.body)}>
          {text(
            "The rules ELOM's nightly check uses to flag students who may need help. Each class follows its own override, then your school's default, then ELOM's.",
          )}
        </Text>
        {loading ? (
          <SkeletonList variant="summary" count={1} label="Loading classes" />
        ) : chosen ? (
          <>
            <ClassPicker cards={cards} chosen={chosen} onChoose={setChosenId} />
            <ClassRules classId={chosen.id} teacherId={teacherId} />
          </>
        ) : (
          <EmptyState
            placement="compact"
            illustration="my-classes"
            title="No classes yet"
            body="Add a class to see the rules that apply to it."
            actionLabel="Add Class"
            onAction={() => router.push('/classes/new')}
          />
        )}
        <Note>
          An unscored component never becomes a failing grade. Absence rate counts recorded sessions
          only; a missing record is never treated as absent.
        </Note>
        <Note>
          Rules are set by your school's administrator or in the web portal, and arrive here at the
          next sync.
        </Note>
      </View>
    </Screen>
  );
}

type ClassPickerProps = {
  cards: readonly TeacherClassCard[];
  chosen: TeacherClassCard;
  onChoose: (classId: string) => void;
};

function ClassPicker({ cards, chosen, onChoose }: ClassPickerProps) {
  const { paint, text } = usePresentation();
  const [isOpen, setOpen] = useState(false);
  return (
    <View style={styles.picker}>
      <Text style={paint(homeType.label)}>{text('Class')}</Text>
      <View style={styles.line}>
        <ListPicker
          stretch
          lines={3}
          label="Choose class"
          value={classTitle(chosen)}
          expanded={isOpen}
          onPress={() => setOpen(true)}
        />
      </View>
      <ChoiceSheet
        visible={isOpen}
        onDismiss={() => setOpen(false)}
        title="Class"
        options={classOptions(cards)}
        selected={chosen.id}
        onSelect={onChoose}
      />
    </View>
  );
}

function ClassRules({ classId, teacherId }: { classId: string; teacherId: string | null }) {
  const router = useRouter();
  const { flags } = useAtRiskFlags(teacherId);
  const { data: thresholds } = useLiveQuery<ResolvedThresholds | null>({
    name: 'class-thresholds',
    tables: ['threshold_rules', 'classes', 'school_memberships'],
    key: classId,
    read: () => readClassThresholds(classId),
    initial: null,
  });
  if (!thresholds) return <SkeletonList variant="summary" count={3} label="Opening saved rules" />;
  const ofClass = flags.filter((flag) => flag.classId === classId);
  return (
    <View style={styles.rules}>
      {RULES.map((rule) => (
        <RuleCard
          key={rule.key}
          rule={rule}
          threshold={thresholds[rule.key]}
          flagged={ofClass.filter(({ reason }) => reason === reasonLabel(rule.reason)).length}
          onOpenFlags={() => router.push('/reports/at-risk')}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { gap: space[5], paddingTop: space[2] },
  picker: { gap: space[2] },
  line: { flexDirection: 'row' },
  rules: { gap: space[3] },
});
