import { StyleSheet, Text, View } from 'react-native';
import { Icon, type IconName } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

type NoteProps = {
  icon?: IconName;
  /** An English text to translate, as the text. */
  title?: string;
  children?: string;
};

/** A quiet notice without a box. */
export function Note({ icon = 'info', title, children }: NoteProps) {
  const { paint, text } = usePresentation();
  return (
    <View style={styles.note}>
      <Icon name={icon} color={color.textSecondary} />
      <View style={styles.copy}>
        {title ? (
          <Text style={paint([homeType.bodyStrong, styles.title])}>{text(title)}</Text>
        ) : null}
        {children ? <Text style={paint(homeType.body)}>{text(children)}</Text> : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  note: { flexDirection: 'row', gap: space[3] },
  copy: { flex: 1, gap: space[1.5] },
  title: { color: color.textPrimary },
});
