import { memo, type ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { type AvatarWall, defaultAvatarWall } from '@/domain/people/studentAvatar';
import { readSvgPicture } from '@/platform/views/svgPicture';
import { avatarWall, color } from '@/presentation/tokens/colours';
import { radius } from '@/presentation/tokens/sizes';
import { type AvatarLook, type AvatarStyle, avatarSvg, lookKey } from './avatarSvg';

type GeneratedAvatarProps = {
  name: string;
  /** Decides what is drawn: the same seed always gives the same drawing. */
  seed: string;
  size: number;
  style?: AvatarStyle;
  /** The colour behind the drawing; by default one that follows from the seed. */
  wall?: AvatarWall;
  /** A colour in place of the wall, drawn as it is. */
  background?: string;
  /** The colour of letters, drawn as it is. */
  foreground?: string;
  square?: boolean;
};

/** A drawing that stands for a person or a school. The text beside it says who it is. */
export const GeneratedAvatar = memo(function GeneratedAvatar({
  name,
  seed,
  size,
  style = 'initials',
  wall = defaultAvatarWall(seed),
  background = avatarWall[wall].background,
  foreground = color.secondary,
  square = false,
}: GeneratedAvatarProps) {
  return (
    <View
      aria-hidden
      style={[
        styles.box,
        { width: size, height: size, borderRadius: square ? radius.lg : size / 2 },
        style !== 'shapes' && { backgroundColor: background },
      ]}
    >
      {pictureOf({ style, name, seed, background, foreground })}
    </View>
  );
});

const PICTURES_LIMIT = 1024;
const pictures = new Map<string, ReactElement>();

/** Class lists draw dozens of avatars while they scroll: the looks used last are kept. */
function pictureOf(look: AvatarLook): ReactElement {
  const key = lookKey(look);
  const picture = pictures.get(key) ?? readSvgPicture(avatarSvg(look));
  pictures.delete(key);
  if (pictures.size >= PICTURES_LIMIT) {
    const [leastRecent = ''] = pictures.keys();
    pictures.delete(leastRecent);
  }
  pictures.set(key, picture);
  return picture;
}

const styles = StyleSheet.create({ box: { overflow: 'hidden' } });
