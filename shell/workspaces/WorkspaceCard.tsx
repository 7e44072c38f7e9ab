/*
 * Draws one workspace as a radio choice with its avatar, name, kind and number of classes. The
 * card keeps no state: whether it is active, what its hint says and what a press does all come
 * from the caller. The teacher's identity is read here as well, because a personal workspace shows
 * the teacher's picture and email where a school shows its logo and kind.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useTeacherIdentity } from '@/backend/session/teacherIdentity';
import { Radio } from '@/presentation/choices/Radio';
import { Icon } from '@/presentation/Icon';
import { PressSurface, ROW_PRESS_DELAY } from '@/presentation/PressSurface';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { borderWidth, radius, shadow, space } from '@/presentation/tokens/sizes';
import { type Presentation, usePresentation } from '@/presentation/usePresentation';
import type { Workspace } from '@/records/workspaces/readWorkspaces';
import { TeacherAvatar } from '@/screenkit/avatars/TeacherAvatar';
import { SchoolAvatar } from './SchoolAvatar';

const AVATAR = space[12];
/**
 * The avatar plus the padding and the border, each counted above and below. The list's
 * placeholders use the same height, so loading cards take the room of real ones; keep the sum in
 * step with the `card` style.
 */
export const WORKSPACE_CARD_HEIGHT = AVATAR + 2 * space[4] + 2 * borderWidth.strong;

type WorkspaceCardProps = {
  workspace: Workspace;
  active: boolean;
  /** An English text, translated when it is drawn. */
  hint: string;
  /**
   * Handed to the surface for the active card too, so the caller decides what choosing the current
   * workspace means.
   */
  onPress: () => void;
};

export function WorkspaceCard({ workspace, active, hint, onPress }: WorkspaceCardProps) {
  const presentation = usePresentation();
  const { paint, text } = presentation;
  const { id, name, isPersonal, logoPath, currentClasses } = workspace;
  const teacher = useTeacherIdentity();
  const kind = text(isPersonal ? 'Personal Workspace' : 'School Workspace');
  const classes = classesText(currentClasses, presentation);
  // Spoken as one phrase, such as "Hill School, School Workspace, 1 class this year, Current
  // workspace". For an inactive card the last entry is `false` and is filtered out before joining.
  // The kind is spoken even where the visible line shows the teacher's email instead.
  const label = [name, kind, classes, active && text('Current workspace')];
  const classesColour = currentClasses > 0 ? color.textBrand : color.textSecondary;

  return (
    <PressSurface
      role="radio"
      aria-checked={active}
      aria-selected={active}
      aria-label={label.filter(Boolean).join(', ')}
      accessibilityHint={active ? undefined : text(hint)}
      pressDelay={ROW_PRESS_DELAY}
      onPress={onPress}
      radius={radius.xl}
      containerStyle={!active && styles.raised}
      faceStyle={[styles.card, active && styles.active]}
    >
      {isPersonal ? (
        <TeacherAvatar name={teacher.name} uri={teacher.uri} size={AVATAR} />
      ) : (
        <SchoolAvatar id={id} name={name} logoPath={logoPath} size={AVATAR} />
      )}
      <View style={styles.texts}>
        <Text style={paint(homeType.rowTitle)}>{name}</Text>
        <Text numberOfLines={1} style={paint(homeType.meta)}>
          {(isPersonal && teacher.email) || kind}
        </Text>
        <View style={styles.classes}>
          <Icon name="classes" size="xs" color={classesColour} />
          <Text style={paint([homeType.meta, { color: classesColour }])}>{classes}</Text>
        </View>
      </View>
      <Radio selected={active} />
    </PressSurface>
  );
}

/**
 * Zero and one have sentences of their own, and other counts fill the pattern: 3 gives "3 classes
 * this year".
 */
function classesText(count: number, { text, format }: Presentation): string {
  if (count === 0) return text('No classes this year');
  return count === 1 ? text('1 class this year') : format('{0} classes this year', [count]);
}

/**
 * The inactive card has a transparent border of full width, so becoming active changes only
 * colours and the content does not shift.
 */
const styles = StyleSheet.create({
  raised: { boxShadow: shadow.card },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[3],
    minHeight: WORKSPACE_CARD_HEIGHT,
    padding: space[4],
    borderWidth: borderWidth.strong,
    borderColor: 'transparent',
    borderRadius: radius.xl,
    backgroundColor: color.surfaceCard,
  },
  active: { borderColor: color.primary, backgroundColor: color.primarySubtle },
  texts: { flex: 1, gap: space[0.5] },
  classes: { flexDirection: 'row', alignItems: 'center', gap: space[1] },
});
