import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Heading } from '@/presentation/Heading';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

type ProfileSectionProps = { title: string; description?: string; children: ReactNode };

export function ProfileSection({ title, description, children }: ProfileSectionProps) {
  const { paint, text } = usePresentation();
  return (
    <View style={styles.section}>
      <View style={styles.words}>
        <Heading style={paint(homeType.section)}>{text(title)}</Heading>
        {description && <Text style={paint(homeType.body)}>{text(description)}</Text>}
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ section: { gap: space[5] }, words: { gap: space[1] } });
