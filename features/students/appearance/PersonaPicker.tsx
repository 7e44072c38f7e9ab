/*
 * Offers a row of walls and a set of faces for a learner who has a persona, each as a group of
 * radio buttons. The picker holds no state: it marks what matches config, and a press sends one
 * changed field to the change function of useAvatarChoice, which returns as a new config. The
 * faces are drawn on the chosen wall, so picking a wall repaints them all.
 */
import { StyleSheet, Text, View } from 'react-native';
import { AVATAR_WALLS, type StudentAvatarConfig } from '@/domain/people/studentAvatar';
import { Button } from '@/presentation/Button';
import { Icon } from '@/presentation/Icon';
import { NamedGroup } from '@/presentation/NamedGroup';
import { PressSurface } from '@/presentation/PressSurface';
import { homeType } from '@/presentation/textStyles';
import { avatarWall, color, palette } from '@/presentation/tokens/colours';
import { borderWidth, layout, radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { GeneratedAvatar } from '@/screenkit/avatars/GeneratedAvatar';
import type { AvatarChoice } from './useAvatarChoice';

/**
 * The faces are drawn smaller than the 80 of the preview in AvatarSheet, so that several fit side
 * by side.
 */
const FACE_SIZE = 56;

/**
 * The config comes separately from choice because choice.config may be null, while here it may
 * not. AvatarSheet renders the picker only when there is one.
 */
type PersonaPickerProps = { config: StudentAvatarConfig; choice: AvatarChoice };

/** Six faces to choose from, and the colour behind them. */
export function PersonaPicker({ config, choice }: PersonaPickerProps) {
  const { paint, text, format } = usePresentation();
  // The change function merges what it is given into the config, so a new seed keeps the wall and
  // a new wall keeps the seed.
  const { looks, busy, change } = choice;
  // A seed is the React key, the drawing and the mark of selection at once, so the seeds in looks
  // have to differ. Labels count from one: index 0 is read out as look 1. Drawing more looks puts
  // the chosen seed first and replaces the other five, so the selection does not vanish from the
  // list.
  return (
    <>
      <View style={styles.group}>
        <Text style={paint(homeType.group)}>{text('Choose a look')}</Text>
        <NamedGroup label={text('Choose a look')} style={styles.looks}>
          {looks.map((seed, index) => (
            <PressSurface
              key={seed}
              role="radio"
              aria-label={format('Look {0}', [index + 1])}
              aria-checked={seed === config.seed}
              disabled={busy}
              radius={radius.lg}
              onPress={() => change({ seed })}
              containerStyle={styles.look}
              faceStyle={[styles.lookFace, seed === config.seed ? styles.chosen : styles.resting]}
            >
              <GeneratedAvatar
                name=""
                seed={seed}
                style="personas"
                wall={config.wall}
                size={FACE_SIZE}
              />
            </PressSurface>
          ))}
        </NamedGroup>
        <Button
          label="More looks"
          variant="neutral"
          size="md"
          disabled={busy}
          onPress={choice.drawMoreLooks}
        />
      </View>
      <View style={styles.group}>
        <Text style={paint(homeType.group)}>{text('Pastel Wall')}</Text>
        <NamedGroup label={text('Pastel Wall')} style={styles.walls}>
          {AVATAR_WALLS.map((wall) => (
            <PressSurface
              key={wall}
              role="radio"
              aria-label={text(avatarWall[wall].label)}
              aria-checked={wall === config.wall}
              disabled={busy}
              radius={radius.pill}
              onPress={() => change({ wall })}
              faceStyle={[styles.wall, wall === config.wall ? styles.chosen : styles.resting]}
            >
              <View style={[styles.swatch, { backgroundColor: avatarWall[wall].background }]}>
                {wall === config.wall && (
                  <Icon name="check" size="sm" color={palette.black} preserveColors />
                )}
              </View>
            </PressSurface>
          ))}
        </NamedGroup>
      </View>
    </>
  );
}

/**
 * A resting face or wall has a transparent border of the same width as the chosen one, so
 * selecting it moves nothing. Three looks at a basis of 30% take 90% of a row and leave the rest
 * for the gaps; a fourth would need 120% and wraps, which gives two rows of three.
 */
const styles = StyleSheet.create({
  group: { gap: space[3] },
  looks: { flexDirection: 'row', flexWrap: 'wrap', gap: space[2] },
  look: { flexGrow: 1, flexBasis: '30%' },
  lookFace: { alignItems: 'center', padding: space[2], borderWidth: borderWidth.focus },
  chosen: { borderColor: color.primary },
  resting: { borderColor: 'transparent' },
  walls: { flexDirection: 'row', justifyContent: 'space-between' },
  wall: {
    width: layout.touchTarget + space[1],
    height: layout.touchTarget + space[1],
    padding: space[0.5],
    borderWidth: borderWidth.focus,
  },
  swatch: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
  },
});
