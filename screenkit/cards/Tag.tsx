import { StyleSheet, Text, View } from 'react-native';
import { Icon, type IconName } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import type { TypeSize } from '@/presentation/useRestrainedType';

type TagProps = {
  /** An English text to translate. */
  label: string;
  /** Two colours of the light scheme. */
  tone: { text: string; bg: string };
  icon?: IconName;
  large?: boolean;
  /** Stands below the texts of a row, on one line. */
  below?: boolean;
  /** In place of its own size. */
  size?: TypeSize;
};

/** How something stands or what kind it is, in a word. */
export function Tag({ label, tone, icon, large, below, size }: TagProps) {
  const { paint, text } = usePresentation();
  const shape = [styles.tag, (icon || below) && styles.pill, below && styles.below];
  return (
    <View style={paint([shape, { backgroundColor: tone.bg }])}>
      {icon && <Icon name={icon} size="sm" color={tone.text} />}
      <Text
        numberOfLines={below ? 1 : undefined}
        style={paint([styles.label, large && homeType.bodyStrong, size, { color: tone.text }])}
      >
        {text(label)}
      </Text>
    </View>
  );
}

export const TAG_TYPE = typeface('sansSemibold', 'xs', 'normal');

const styles = StyleSheet.create({
  tag: {
    flexDirection: 'row',
    flexShrink: 1,
    alignItems: 'center',
    gap: space[1],
    paddingHorizontal: space[2.5],
    paddingVertical: space[0.5],
    borderRadius: radius.md,
  },
  pill: { borderRadius: radius.pill },
  below: { alignSelf: 'flex-start', maxWidth: '100%', marginTop: space[1] },
  label: { ...TAG_TYPE, flexShrink: 1 },
});
