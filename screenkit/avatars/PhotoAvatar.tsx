import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { color } from '@/presentation/tokens/colours';
import { borderWidth } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { AVATAR_SIZE, InitialsAvatar } from './InitialsAvatar';

type PhotoAvatarProps = {
  name: string;
  /** The photo's address. Without one, or when it can't be loaded, the initials show. */
  uri: string | null | undefined;
  size?: number;
  ringed?: boolean;
};

export function PhotoAvatar({ name, uri, size = AVATAR_SIZE, ringed = false }: PhotoAvatarProps) {
  const { paint } = usePresentation();
  const [failedUri, setFailedUri] = useState<string | null>(null);
  const pictureSize = ringed ? size - 2 * borderWidth.focus : size;

  const picture =
    uri && uri !== failedUri ? (
      <Image
        source={uri}
        accessibilityLabel=""
        onError={() => setFailedUri(uri)}
        style={{ width: pictureSize, height: pictureSize, borderRadius: pictureSize / 2 }}
      />
    ) : (
      <InitialsAvatar name={name} size={pictureSize} />
    );
  if (!ringed) return picture;
  return (
    <View style={[paint(styles.ring), { width: size, height: size, borderRadius: size / 2 }]}>
      {picture}
    </View>
  );
}

const styles = StyleSheet.create({
  ring: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: borderWidth.default,
    borderColor: color.primary,
  },
});
