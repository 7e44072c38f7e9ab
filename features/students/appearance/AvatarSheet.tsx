/*
 * Lets the user give a learner either initials or a drawn face, with a preview that follows the
 * choice before it is saved. The sheet keeps no state itself: useAvatarChoice holds the working
 * config, and a null config stands for initials in the preview, in the two cards and in whether
 * PersonaPicker appears. Presses go to that hook and come back as a new config on the next render.
 * Nothing is written until Save profile, and the hook then calls onClose once the write has
 * succeeded.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { defaultAvatarWall, type StudentAvatarConfig } from '@/domain/people/studentAvatar';
import { links } from '@/platform/links';
import { useWindowSize } from '@/platform/window';
import { Button } from '@/presentation/Button';
import { ChoiceCard } from '@/presentation/choices/ChoiceCard';
import { NamedGroup } from '@/presentation/NamedGroup';
import { PressGlyph } from '@/presentation/PressSurface';
import { Sheet } from '@/presentation/sheet/Sheet';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { GeneratedAvatar } from '@/screenkit/avatars/GeneratedAvatar';
import { FormFailure } from '@/screenkit/forms/FormFailure';
import { PersonaPicker } from './PersonaPicker';
import { useAvatarChoice } from './useAvatarChoice';

/**
 * Caps the scroll area at this share of the window height, so a window 800 high allows 528. Taller
 * content scrolls, while the buttons stay in view because they sit in the footer, outside the
 * scroll area.
 */
const MOST_OF_WINDOW = 0.66;
const STYLE_PAGE = 'https://www.dicebear.com/styles/personas/';

type AvatarSheetProps = {
  visible: boolean;
  studentId: string;
  name: string;
  /**
   * The look that edits start from and are compared with, null for initials. The hook copies it
   * into state on the first render alone, so showing another stored look needs a new mount, which
   * StudentAvatarEditor brings about with a key.
   */
  stored: StudentAvatarConfig | null;
  onClose: () => void;
};

/** Chooses between a learner's initials and a drawn face. */
export function AvatarSheet({ visible, studentId, name, stored, onClose }: AvatarSheetProps) {
  const { paint, text } = usePresentation();
  const { height } = useWindowSize();
  // Passing onClose as the saved callback means that a failed save never reaches it: the sheet
  // stays open with the choice intact, and the footer has room for the failure.
  const choice = useAvatarChoice(studentId, stored, onClose);
  const { config, busy } = choice;
  // Cancel and dismissal both come through here, so neither can take the sheet away while a save
  // is still running.
  const close = () => {
    if (!busy) onClose();
  };
  // Without a config the preview falls back to the student id as seed and to the wall that
  // defaultAvatarWall gives for that id, so the initials need no stored values. Save stays
  // disabled until the choice differs from the stored one.
  return (
    <Sheet
      visible={visible}
      title="Student profile"
      onDismiss={close}
      footer={
        <View style={styles.footer}>
          {choice.failure && <FormFailure message={choice.failure} />}
          <View style={styles.buttons}>
            <Button
              label="Cancel"
              variant="neutral"
              disabled={busy}
              onPress={close}
              fill
              containerStyle={styles.button}
            />
            <Button
              label="Save profile"
              variant="ink"
              loading={busy}
              disabled={!choice.isChanged}
              onPress={choice.save}
              fill
              containerStyle={styles.button}
            />
          </View>
        </View>
      }
    >
      {(paddingBottom) => (
        <ScrollView
          showsVerticalScrollIndicator={false}
          style={{ maxHeight: height * MOST_OF_WINDOW }}
          contentContainerStyle={[styles.content, { paddingBottom }]}
        >
          <View style={styles.preview}>
            <GeneratedAvatar
              name={name}
              size={80}
              seed={config?.seed ?? studentId}
              style={config ? 'personas' : 'initials'}
              wall={config?.wall ?? defaultAvatarWall(studentId)}
            />
            <Text style={paint([homeType.rowTitle, styles.centred])}>{name}</Text>
          </View>
          <NamedGroup label={text('Profile style')} style={styles.styles}>
            <ChoiceCard
              title="Initials"
              subtitle="The default profile"
              selected={!config}
              disabled={busy}
              onPress={choice.chooseInitials}
            />
            <ChoiceCard
              title="Personas"
              subtitle="Choose a look and background"
              selected={config !== null}
              disabled={busy}
              onPress={choice.choosePersona}
            />
          </NamedGroup>
          {config && <PersonaPicker config={config} choice={choice} />}
          <PressGlyph role="link" onPress={() => void links.open(STYLE_PAGE)}>
            <Text style={paint(styles.credit)}>
              Personas by Draftbit, drawn with DiceBear and adapted for ELOM. Licensed under CC BY
              4.0.
            </Text>
          </PressGlyph>
        </ScrollView>
      )}
    </Sheet>
  );
}

/**
 * Both buttons have flex 1, so they share the footer row equally whatever the length of their
 * labels.
 */
const styles = StyleSheet.create({
  footer: { gap: space[3] },
  buttons: { flexDirection: 'row', gap: space[3] },
  button: { flex: 1 },
  content: { gap: space[5], paddingHorizontal: space[5] },
  preview: { alignItems: 'center', gap: space[2] },
  centred: { textAlign: 'center' },
  styles: { gap: space[3] },
  credit: {
    ...typeface('sansRegular', 'xs', 'normal'),
    textAlign: 'center',
    color: color.textSecondary,
  },
});
