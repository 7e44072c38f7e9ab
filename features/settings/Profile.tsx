import type { User } from '@supabase/supabase-js';
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { avatarUrl } from '@/backend/session/profilePhoto';
import { useHasPassword, useSession } from '@/backend/session/sessionStore';
import { useTeacherIdentity } from '@/backend/session/teacherIdentity';
import { longDate } from '@/backend/session/teacherProfile';
import { TIMEOUT } from '@/backend/withTimeout';
import { composeFullName, formalName } from '@/domain/people/names';
import { dateKey } from '@/domain/schedule/dateKeys';
import { Button } from '@/presentation/Button';
import { LoadingModal } from '@/presentation/loading/LoadingModal';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { useActiveWorkspace } from '@/records/workspaces/useWorkspaces';
import { HeaderButton } from '@/screenkit/headers/HeaderButton';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Note } from '@/screenkit/notices/Note';
import { Screen } from '@/screenkit/page/Screen';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { ConfirmModal } from '@/screenkit/questions/ConfirmModal';
import { useUnsavedChanges } from '@/screenkit/questions/useUnsavedChanges';
import { ProfileAccount } from './profile/ProfileAccount';
import { ProfileFields } from './profile/ProfileFields';
import { ProfileHero } from './profile/ProfileHero';
import { ProfileOverview } from './profile/ProfileOverview';
import { ProfilePhoto } from './profile/ProfilePhoto';
import { type ProfileEditor, useProfileEditor } from './profile/useProfileEditor';

/** Who the teacher is, and the form that changes it. */
export function Profile() {
  const editor = useProfileEditor();
  const identity = useTeacherIdentity();
  const { isEditing, form, saved, photoUri, isChanged, saving } = editor;
  const guard = useUnsavedChanges(isChanged, saving);
  const shownForm = isEditing ? form : saved.form;
  const name =
    formalName({ ...shownForm, honorific: shownForm.honorific ?? null }) || identity.name;
  const plainName = composeFullName(shownForm.firstName, shownForm.lastName) || identity.name;
  const photo = photoUri ?? avatarUrl(saved.avatarPath) ?? identity.uri;

  return (
    <>
      {isEditing ? (
        <EditedProfile editor={editor} plainName={plainName} photo={photo} />
      ) : (
        <ShownProfile editor={editor} name={name} plainName={plainName} photo={photo} />
      )}
      {guard.confirmation}
      <LoadingModal
        visible={saving}
        label="Saving profile"
        timeoutMs={3 * TIMEOUT.request}
        onTimeout={editor.stopWaiting}
      />
    </>
  );
}

type ProfilePageProps = { editor: ProfileEditor; plainName: string; photo: string | null };

function signInMethods(user: User | undefined, hasPassword: boolean): string {
  const hasGoogle = user?.identities?.some(({ provider }) => provider === 'google');
  if (!hasGoogle) return 'Email and password';
  return hasPassword ? 'Google and password' : 'Google';
}

function ShownProfile({ editor, name, plainName, photo }: ProfilePageProps & { name: string }) {
  const { text } = usePresentation();
  const router = useRouter();
  const back = useBackOr('/');
  const user = useSession()?.user;
  const hasPassword = useHasPassword();
  const workspace = useActiveWorkspace();
  const { nickname } = editor.saved.form;
  const email = user?.email || null;

  return (
    <Screen
      navClearance={false}
      header={
        <ScreenHeader
          title={text('Profile')}
          onBack={back}
          trailing={
            <HeaderButton
              icon="settings"
              label="Settings"
              onPress={() => router.push('/settings')}
            />
          }
        />
      }
    >
      <View style={styles.page}>
        <ProfileHero
          name={nickname ? `${name} (${nickname})` : name}
          plainName={plainName}
          email={email}
          role={user?.user_metadata?.role === 'admin' ? 'Administrator' : 'Teacher'}
          photo={photo}
        />
        <ProfileOverview teacherId={user?.id ?? null} workspaceName={workspace?.name ?? '—'} />
        <ProfileAccount
          email={email}
          signInWith={signInMethods(user, hasPassword)}
          memberSince={user?.created_at ? longDate(dateKey(new Date(user.created_at))) : null}
          onEdit={editor.beginEditing}
        />
      </View>
    </Screen>
  );
}

function EditedProfile({ editor, plainName, photo }: ProfilePageProps) {
  const { text } = usePresentation();
  const [isAsking, setAsking] = useState(false);
  const { saving, isChanged } = editor;

  function cancel() {
    if (saving) return;
    Keyboard.dismiss();
    if (isChanged) setAsking(true);
    else editor.reset();
  }

  return (
    <Screen
      navClearance={false}
      header={
        <ScreenHeader title={text('Edit Profile')} backLabel="Cancel Editing" onBack={cancel} />
      }
      footer={
        <Button
          label="Save Changes"
          variant="ink"
          disabled={!isChanged}
          loading={saving}
          onPress={() => {
            Keyboard.dismiss();
            void editor.save();
          }}
        />
      }
    >
      <View style={styles.page}>
        <ProfilePhoto
          name={plainName}
          uri={photo}
          disabled={saving}
          onChoose={() => void editor.choosePhoto()}
        />
        <ProfileFields editor={editor} />
        <Note icon="online">An internet connection is needed to save your profile.</Note>
      </View>
      <ConfirmModal
        visible={isAsking}
        title="Discard profile changes?"
        message="Your profile will keep its saved details and photo."
        confirmLabel="Discard Changes"
        cancelLabel="Keep Editing"
        busy={saving}
        onCancel={() => setAsking(false)}
        onConfirm={() => {
          setAsking(false);
          editor.reset();
        }}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { gap: space[6], paddingTop: space[2], paddingBottom: space[8] },
});
