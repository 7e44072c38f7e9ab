/*
 * Shows a card with the learner's avatar and opens AvatarSheet when it is pressed. Opening reads
 * the stored look at that moment and raises a count, which is the key of the sheet, so every
 * opening mounts a new one with new state. Closing merely hides the sheet, which stays mounted
 * until the next opening replaces it.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useStudentAvatars } from '@/backend/avatars/studentAvatarStore';
import { readStudentAvatar, type StudentAvatarConfig } from '@/domain/people/studentAvatar';
import { cardShadow, rowCard, rowTexts } from '@/presentation/cardParts';
import { Icon } from '@/presentation/Icon';
import { PressSurface } from '@/presentation/PressSurface';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { TintedAvatar } from '@/screenkit/avatars/TintedAvatar';
import { SkeletonSlot } from '@/screenkit/skeletons/SkeletonSlot';
import { AvatarSheet } from './AvatarSheet';

/**
 * Half of this is the radius of the skeleton, 28 for 56, which makes it a circle.
 */
const AVATAR_SIZE = 56;

type StudentAvatarEditorProps = { studentId: string; name: string; disabled?: boolean };

/**
 * A count of 0 means that the sheet has not been opened yet, and then it is not rendered at all.
 * The config is the stored look as it was at the latest opening.
 */
type Opening = { count: number; config: StudentAvatarConfig | null };

/** A learner's avatar with the way to change it. */
export function StudentAvatarEditor({
  studentId,
  name,
  disabled = false,
}: StudentAvatarEditorProps) {
  const { paint, text } = usePresentation();
  const [isOpen, setOpen] = useState(false);
  // Each opening begins with the stored look.
  const [opening, setOpening] = useState<Opening>({ count: 0, config: null });

  // The count and the config are set together, so the new key never mounts a sheet with the look
  // of an earlier opening.
  function open() {
    // Reading through getState does not subscribe, so a change in the store while the sheet is
    // open leaves the look it compares against alone.
    const stored = useStudentAvatars.getState().configs.get(studentId);
    setOpening({ count: opening.count + 1, config: readStudentAvatar(stored) });
    setOpen(true);
  }

  return (
    <>
      <PressSurface
        role="button"
        aria-label={text('Customize student profile')}
        aria-disabled={disabled}
        disabled={disabled}
        radius={radius.xl}
        onPress={open}
        containerStyle={cardShadow}
        faceStyle={rowCard}
      >
        <SkeletonSlot radius={AVATAR_SIZE / 2}>
          <TintedAvatar studentId={studentId} name={name} size={AVATAR_SIZE} />
        </SkeletonSlot>
        <View style={rowTexts}>
          <Text style={paint(homeType.rowTitle)}>{text('Profile appearance')}</Text>
          <Text style={paint(homeType.meta)}>{text('Change avatar and background')}</Text>
        </View>
        <View style={paint(styles.well)}>
          <Icon name="edit-inline" size="sm" color={color.textSecondary} />
        </View>
      </PressSurface>
      {opening.count > 0 && (
        <AvatarSheet
          key={opening.count}
          visible={isOpen}
          studentId={studentId}
          name={name}
          stored={opening.config}
          onClose={() => setOpen(false)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  well: {
    width: space[10],
    height: space[10],
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: color.surfaceSunken,
  },
});
