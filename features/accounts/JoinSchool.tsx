import { StyleSheet, Text, View } from 'react-native';
import { useFontScale } from '@/platform/fontScale';
import { Announced } from '@/presentation/Announced';
import { Button } from '@/presentation/Button';
import { Field } from '@/presentation/fields/Field';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { useWorkspaceStore } from '@/records/workspaces/workspaceStore';
import { Card } from '@/screenkit/cards/Card';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Callout } from '@/screenkit/notices/Callout';
import { Note } from '@/screenkit/notices/Note';
import { goToTab } from '@/screenkit/page/goToTab';
import { Revealed } from '@/screenkit/page/Revealed';
import { Screen } from '@/screenkit/page/Screen';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { ScreenArt } from '@/screenkit/pictures/ScreenArt';
import { Skeleton } from '@/screenkit/skeletons/Skeleton';
import { SkeletonGroup } from '@/screenkit/skeletons/SkeletonGroup';
import { useWorkspaceSelectionStore } from '@/shell/workspaces/workspaceSelectionStore';
import { ConfirmSchool } from './joinSchool/ConfirmSchool';
import { JoinSteps } from './joinSchool/JoinSteps';
import { RequestCard } from './joinSchool/RequestCard';
import { useJoinSchool } from './joinSchool/useJoinSchool';

/** Above this type size the texts need the room. */
const LARGEST_SCALE_WITH_ART = 1.3;
/** Of a request that waits. */
const CARD_HEIGHT = 208;

/** Asks a school to let the teacher in, and follows each request until its workspace opens. */
export function JoinSchool() {
  const { text, format } = usePresentation();
  const back = useBackOr();
  const join = useJoinSchool();
  const { found, sentTo, isBusy, expected, latest } = join;
  const hasCards = latest.length > 0 || expected > 0;

  function step() {
    if (sentTo !== null) return 2;
    return found ? 1 : 0;
  }

  return (
    <Screen
      header={<ScreenHeader title={text('Join a School')} onBack={back} />}
      shown={`${found?.schoolId} ${latest.length}`}
      footer={
        <Button
          label={found ? 'Send Join Request' : 'Check School Code'}
          variant="ink"
          loading={isBusy}
          onPress={() => void (found ? join.sendRequest() : join.checkCode())}
        />
      }
    >
      <View style={styles.page}>
        <Intro />
        {hasCards && <Heading label="Your Schools" />}
        {expected > 0 && (
          <SkeletonGroup label="Loading your schools" style={styles.cards}>
            {Array.from({ length: expected }, (_, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: they are all alike
              <Skeleton key={index} height={CARD_HEIGHT} radius={space[4]} />
            ))}
          </SkeletonGroup>
        )}
        {latest.map((school) => (
          <RequestCard
            key={school.request.schoolId}
            school={school}
            isChecking={join.isCheckingStatus}
            onCheck={() => void join.checkStatus()}
            onOpen={() => openSchool(school.request.schoolId)}
          />
        ))}
        {hasCards && <Heading label="Join Another School" />}
        <Announced style={styles.steps}>
          <JoinSteps current={step()} />
          {sentTo !== null && (
            <Callout tone="success" icon="resolved" title={format('Request sent to {0}', [sentTo])}>
              It is listed above. Enter another code to join one more school.
            </Callout>
          )}
        </Announced>
        <View>
          <Field
            label="School Code"
            placeholder="BLCS-204517-QW7T3K"
            hint="Ask your school administrator for this code."
            value={join.code}
            onChangeText={join.typeCode}
            error={join.codeError}
            editable={!isBusy}
            autoCapitalize="characters"
            autoCorrect={false}
            spellCheck={false}
            autoComplete="off"
            importantForAutofill="no"
            returnKeyType="go"
            onSubmitEditing={() => void join.checkCode()}
          />
          <Announced>
            {found && (
              <Revealed>
                <ConfirmSchool
                  schoolName={found.schoolName}
                  isMember={join.activeSchools.has(found.schoolId)}
                  message={join.message}
                  onMessage={join.setMessage}
                  busy={isBusy}
                  onOtherCode={join.clearForm}
                />
              </Revealed>
            )}
          </Announced>
        </View>
        {join.problem && (
          <Revealed>
            <Callout tone="danger">{join.problem}</Callout>
          </Revealed>
        )}
        <Note title="Your personal workspace stays">
          Each school's workspace is added after an administrator approves. Switch between
          workspaces from the expanded Menu.
        </Note>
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
      <Text role="heading" style={paint([homeType.section, styles.centred])}>
        {text("Join your school's workspace")}
      </Text>
      <Text style={paint([homeType.body, styles.centred])}>
        {text(
          'Enter the private code from your school. You can join more than one school. Your personal workspace and its records stay with you.',
        )}
      </Text>
    </Card>
  );
}

function Heading({ label }: { label: string }) {
  const { paint, text } = usePresentation();
  return (
    <Text role="heading" style={paint(homeType.section)}>
      {text(label)}
    </Text>
  );
}

const styles = StyleSheet.create({
  page: { gap: space[5] },
  intro: { alignItems: 'center', gap: space[2] },
  centred: { textAlign: 'center' },
  cards: { gap: space[5] },
  steps: { gap: space[5] },
});
