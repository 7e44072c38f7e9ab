import { Redirect, useRouter } from 'expo-router';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSessionStore, useSetOnboarding } from '@/backend/session/sessionStore';
import { useWindowSize } from '@/platform/window';
import { Button } from '@/presentation/Button';
import { color } from '@/presentation/tokens/colours';
import { layout, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { useSaving } from '@/screenkit/forms/useSaving';
import { Revealed } from '@/screenkit/page/Revealed';
import { useAndroidBack } from '@/screenkit/page/useAndroidBack';
import { ElomMotion } from '@/screenkit/pictures/ElomMotion';
import { handover } from './creation/handover';
import { LeaveQuestion } from './creation/LeaveQuestion';
import { TaskChecklist } from './creation/TaskChecklist';
import { taskList } from './creation/taskList';
import { useCreation } from './creation/useCreation';
import { AuthAlert } from './kit/AuthAlert';
import { AuthHeaderButton } from './kit/AuthHeader';
import { AuthScaffold } from './kit/AuthScaffold';
import { AuthTitle } from './kit/AuthTitle';
import { leaveUnfinishedAccount } from './service/leaveUnfinishedAccount';

/** Who is to be set up, and whether anything is known of them: entered just now, or stored already. */
function accountAtHand() {
  const user = useSessionStore.getState().session?.user;
  const isNamed = handover.see() !== null || Boolean(user?.user_metadata.first_name);
  return user && isNamed ? user.id : null;
}

/** Makes the account out of what the sign-up collected, or finishes one that was interrupted. */
export function CreatingAccount() {
  const [userId] = useState(accountAtHand);
  return userId ? <Creation userId={userId} /> : <Redirect href="/sign-up?resume=1" />;
}

const PHASES = {
  running: {
    title: 'Stay on',
    accent: 'this screen…',
    body: 'We’re creating your account.',
  },
  failed: {
    title: 'Something went',
    accent: 'wrong',
    body: 'Your account is not finished yet. Nothing is lost, so try again.',
  },
  finished: {
    title: 'Your account is',
    accent: 'ready.',
    body: 'Your workspace is ready. You can start recording attendance and grades right away.',
  },
};

const WITH_REQUEST =
  'Your workspace is ready, and your school will review your request. You can start recording now.';

function Creation({ userId }: { userId: string }) {
  const router = useRouter();
  const setOnboarding = useSetOnboarding();
  const { paint, text } = usePresentation();
  const { width } = useWindowSize();
  const creation = useCreation(userId);
  const { busy, save } = useSaving();
  const [isLeaving, setLeaving] = useState(false);
  const { states, failure } = creation;

  useEffect(() => setOnboarding(true), [setOnboarding]);

  function phaseNow(): keyof typeof PHASES {
    if (failure !== null) return 'failed';
    return states.done === 'done' ? 'finished' : 'running';
  }
  const phase = phaseNow();
  const { title, accent, body } = PHASES[phase];

  useAndroidBack(() => {
    if (phase !== 'running' && !busy) setLeaving(true);
    return true;
  });

  function signOut() {
    setLeaving(false);
    creation.stop();
    void save(() => leaveUnfinishedAccount(router), 'Could not sign out. Please try again.');
  }

  return (
    <>
      <AuthScaffold
        title={title}
        accent={accent}
        busy={busy}
        header={
          <View style={styles.header}>
            {phase === 'failed' ? (
              <AuthHeaderButton
                icon="arrow-back"
                label="Leave Setup"
                onPress={() => setLeaving(true)}
              />
            ) : (
              <View />
            )}
            <AuthHeaderButton
              icon="logout"
              label="Sign Out"
              tone="danger"
              onPress={() => setLeaving(true)}
            />
          </View>
        }
        intro={
          <View style={styles.intro}>
            <ElomMotion
              clip="creating"
              mode="loop"
              playing={phase === 'running'}
              size={Math.min(width * 0.46, 192)}
            />
            <AuthTitle title={title} accent={accent} align="center" />
          </View>
        }
        footer={
          phase === 'running' ? undefined : (
            <Button
              label={phase === 'failed' ? 'Try Again' : 'Continue'}
              variant="ink"
              onPress={() =>
                phase === 'failed' ? void creation.run() : router.replace('/permissions')
              }
            />
          )
        }
      >
        <View style={styles.body}>
          <Text style={paint(styles.sentence)}>
            {text(phase === 'finished' && states.request === 'done' ? WITH_REQUEST : body)}
          </Text>
          <TaskChecklist tasks={taskList(creation, { text })} />
          {failure !== null && (
            <Revealed>
              <AuthAlert icon="at-risk" text={failure} />
            </Revealed>
          )}
        </View>
      </AuthScaffold>
      <LeaveQuestion
        visible={isLeaving}
        isFinished={phase === 'finished'}
        onStay={() => setLeaving(false)}
        onSignOut={signOut}
      />
    </>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    minHeight: layout.touchTarget,
  },
  intro: { alignItems: 'center', gap: space[4] },
  body: { gap: space[5] },
  sentence: {
    ...typeface('sansRegular', 'base', 'normal'),
    textAlign: 'center',
    color: color.textSecondary,
  },
});
