import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useFontScale } from '@/platform/fontScale';
import { Button } from '@/presentation/Button';
import { Heading } from '@/presentation/Heading';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { useWorkspaceStore } from '@/records/workspaces/workspaceStore';
import { Card } from '@/screenkit/cards/Card';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Note } from '@/screenkit/notices/Note';
import { goToTab } from '@/screenkit/page/goToTab';
import { Screen } from '@/screenkit/page/Screen';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { ScreenArt } from '@/screenkit/pictures/ScreenArt';
import { SkeletonList } from '@/screenkit/skeletons/SkeletonList';
import { useWorkspaceSelectionStore } from '@/shell/workspaces/workspaceSelectionStore';
import { JoinForm } from './joinSchool/JoinForm';
import { RequestCard } from './joinSchool/RequestCard';
import { useJoinSchool } from './joinSchool/useJoinSchool';

/** The largest type size that leaves room for the picture. */
const LARGEST_SCALE_WITH_ART = 1.3;

/** Asks a school to let the teacher in, and follows each request until its workspace opens. */
export function JoinSchool() {
  const { text } = usePresentation();
  const back = useBackOr();
  const join = useJoinSchool();
  const { found, latest, isLoading, isBusy } = join;

  return (
    <Screen
      header={<ScreenHeader title={text('Join a School')} onBack={back} />}
      shown={`${found?.schoolId} ${latest.length} ${isLoading}`}
      footer={
        <Button
          label={found ? 'Send Join Request' : 'Check School Code'}
          variant="ink"
          loading={isBusy}
          disabled={isLoading}
          onPress={() => void (found ? join.sendRequest() : join.checkCode())}
        />
      }
    >
      <View style={styles.page}>
        <Intro />
        {isLoading && (
          // The schools stand above the form, which they would push away if it were there already.
          <SkeletonList count={2} label="Loading your schools" />
        )}
        {latest.length > 0 && (
          <Section title="Your Schools">
            {latest.map((school) => (
              <RequestCard
                key={school.request.schoolId}
                school={school}
                isChecking={join.isCheckingStatus}
                onCheck={() => void join.checkStatus()}
                onOpen={() => openSchool(school.request.schoolId)}
              />
            ))}
          </Section>
        )}
        {!isLoading && (
          <Section title={latest.length > 0 && 'Join Another School'}>
            <JoinForm join={join} />
            <Note title="Your personal workspace stays">
              Each school's workspace is added after an administrator approves. Switch between
              workspaces from the expanded Menu.
            </Note>
          </Section>
        )}
      </View>
    </Screen>
  );
}

function openSchool(schoolId: string) {
  useWorkspaceStore.getState().setActive(schoolId);
  // Who came here from the choice of a workspace has made it now.
  useWorkspaceSelectionStore.getState().resolve();
  goToTab('/classes');
}

function Intro() {
  const { paint, text } = usePresentation();
  const showsArt = useFontScale() <= LARGEST_SCALE_WITH_ART;
  return (
    <Card style={styles.intro}>
      {showsArt && <ScreenArt name="school-workspace" size={space[32]} />}
      <Heading style={paint([homeType.section, styles.centred])}>
        {text("Join your school's workspace")}
      </Heading>
      <Text style={paint([homeType.body, styles.centred])}>
        {text(
          'Enter the private code from your school. You can join more than one school. Your personal workspace and its records stay with you.',
        )}
      </Text>
    </Card>
  );
}

/** Its title is in English; a page with a single section needs none. */
function Section({ title, children }: { title: string | false; children: ReactNode }) {
  const { paint, text } = usePresentation();
  return (
    <View style={styles.section}>
      {title && <Heading style={paint([homeType.section, styles.heading])}>{text(title)}</Heading>}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { gap: space[5] },
  intro: { alignItems: 'center', gap: space[2] },
  centred: { textAlign: 'center' },
  section: { gap: space[5] },
  heading: { marginBottom: -space[2] },
});
