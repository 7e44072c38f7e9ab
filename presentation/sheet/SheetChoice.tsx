import { StyleSheet, Text, View } from 'react-native';
import { Icon, type IconName } from '../Icon';
import { PressSurface } from '../PressSurface';
import { color } from '../tokens/colours';
import { ICON_SIZE, layout, space } from '../tokens/sizes';
import { typeface } from '../tokens/type';
import { unbroken } from '../unbroken';
import { usePresentation } from '../usePresentation';

type SheetChoiceProps = {
  label: string;
  icon?: IconName;
  selected: boolean;
  onPress: () => void;
  /** Draws a line above the row. */
  separated?: boolean;
  /** The label is the teacher's own or translated already, and stays as it is. */
  nativeLabel?: boolean;
};

/** A row of the sheets that ask for one choice. */
export function SheetChoice({
  label,
  icon,
  selected,
  onPress,
  separated = false,
  nativeLabel = false,
}: SheetChoiceProps) {
  const { paint, text } = usePresentation();
  const name = nativeLabel ? label : text(label);
  return (
    <>
      {separated && <View style={paint(styles.line)} />}
      <PressSurface
        role="radio"
        aria-checked={selected}
        aria-selected={selected}
        aria-label={name}
        onPress={onPress}
        radius={space[3]}
        faceStyle={styles.row}
      >
        {icon && <Icon name={icon} size="lg" color={color.textPrimary} />}
        <Text style={paint(styles.label)}>{unbroken(name)}</Text>
        <View style={styles.mark}>
          {selected && <Icon name="check" size="lg" color={color.textPrimary} />}
        </View>
      </PressSurface>
    </>
  );
}

/** The column that the rows stand in. */
export const choiceColumn = { paddingHorizontal: space[2], paddingBottom: space[2] } as const;

const styles = StyleSheet.create({
  line: { height: space.px, marginVertical: space[2], backgroundColor: color.borderSubtle },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[3],
    minHeight: layout.touchTarget,
    paddingHorizontal: space[3],
    paddingVertical: space[2],
  },
  label: { ...typeface('sansRegular', 'base', 'snug'), flex: 1, color: color.textPrimary },
  mark: { width: ICON_SIZE.lg },
});
