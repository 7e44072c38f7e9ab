import { useRouter } from 'expo-router';
import { useSession } from '@/backend/session/sessionStore';
import { SettingsRow } from '@/presentation/settings/SettingsRow';
import { SettingsGroup, SettingsRows } from '@/presentation/settings/SettingsRows';
import { classTitle } from '@/records/classes/classTitle';
import { useTeacherClasses } from '@/records/classes/useTeacherClasses';
import { Note } from '@/screenkit/notices/Note';
import { Page } from './Page';
import { sectionAddress } from './sections';

export function GradingSettings() {
  const router = useRouter();
  const { cards, loading } = useTeacherClasses(useSession()?.user?.id ?? null);
  return (
    <Page title="Grading System" parent={sectionAddress('workspace')}>
      <SettingsGroup
        label="Set up by class"
        description="Each class keeps its own grading periods and component weights."
      />
      <Note>
        Choose four quarters or three terms when adding a class. After assessments exist, its
        grading setup is protected.
      </Note>
      {cards.length > 0 && (
        <SettingsRows>
          {cards.map((card) => (
            <SettingsRow
              key={card.id}
              icon="grades"
              label={classTitle(card)}
              nativeLabel
              subtitle={card.gradingSystem === 'terms' ? 'Three terms' : 'Four quarters'}
              onPress={() =>
                router.push({
                  // A school's own class can't be edited here; its page shows the weights.
                  pathname:
                    card.accessMode === 'teacher_managed'
                      ? '/classes/[classId]/edit'
                      : '/classes/[classId]',
                  params: { classId: card.id },
                })
              }
            />
          ))}
        </SettingsRows>
      )}
      {!loading && cards.length === 0 && <Note>Add a class to view its grading setup here.</Note>}
      <Note>
        Missing scores remain unassessed. They are never turned into zero by changing a setting.
      </Note>
    </Page>
  );
}
