/*
 * Shows a school's logo from its public storage address, and a generated pattern when there is no
 * path or the image fails to load.
 */
import { Image } from 'expo-image';
import { useState } from 'react';
import { backendClient } from '@/backend/client';
import { radius } from '@/presentation/tokens/sizes';
import { GeneratedAvatar } from '@/screenkit/avatars/GeneratedAvatar';

type SchoolAvatarProps = { id: string; name: string; logoPath: string | null; size: number };

/** A school's logo, or else a pattern that is always the same for the school. */
export function SchoolAvatar({ id, name, logoPath, size }: SchoolAvatarProps) {
  // Keeps the failed address instead of a flag: the same address stays on the pattern, while a new
  // `logoPath` yields another address and is tried at once.
  const [failedUri, setFailedUri] = useState<string | null>(null);
  const uri = logoPath ? logoAddress(logoPath) : null;
  if (!uri || uri === failedUri) {
    return <GeneratedAvatar style="shapes" square name={name} seed={id} size={size} />;
  }
  return (
    <Image
      source={uri}
      contentFit="contain"
      accessibilityLabel=""
      onError={() => setFailedUri(uri)}
      style={{ width: size, height: size, borderRadius: radius.lg }}
    />
  );
}

const logoAddress = (path: string) =>
  backendClient().storage.from('school-logos').getPublicUrl(path).data.publicUrl;
