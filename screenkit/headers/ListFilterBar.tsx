import { StyleSheet, Text, View } from 'react-native';
import { FittingText } from '@/platform/views/fittingText';
import { Icon, type IconName } from '@/presentation/Icon';
import { PressSurface } from '@/presentation/PressSurface';
import { color } from '@/presentation/tokens/colours';
import { borderWidth, layout, radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { ListPicker, listPill } from './ListPicker';

type ListFilterBarProps = {
  /** The picker shows when its name, value and action are all given. The name is in English. */
  pickerName?: string;
  /** Shown as it is, without a translation. */
  pickerLabel?: string;
  pickerOpen?: boolean;
  onPicker?: () => void;
  stretch?: boolean;
  /** Stands in the picker's place, shown as given: a button when it has an action. */
  contextLabel?: string;
  onContextPress?: () => void;
  /** What the button does, in English. */
  contextActionLabel?: string;
  /** An English text, translated when it is drawn. */
  contextHint?: string;
  onSort: () => void;
  onView: () => void;
  /** An English text, translated when it is drawn. */
  viewLabel?: string;
  viewIcon: IconName;
};

/** The toolbar of a list: what it shows at the left, how it is sorted and drawn at the right. */
export function ListFilterBar({
  onSort,
  onView,
  viewLabel = 'View',
  viewIcon,
  ...start
}: ListFilterBarProps) {
  const { paint } = usePresentation();
  return (
    <View style={styles.bar}>
      <Start {...start} />
      <View style={paint(styles.segments)}>
        <Segment icon="sort" label="Sort" onPress={onSort} />
        <View style={paint(styles.divider)} />
        <Segment icon={viewIcon} label={viewLabel} onPress={onView} />
      </View>
    </View>
  );
}

type StartProps = Omit<ListFilterBarProps, 'onSort' | 'onView' | 'viewLabel' | 'viewIcon'>;

function Start({
  pickerName,
  pickerLabel,
  pickerOpen,
  onPicker,
  stretch,
  contextLabel,
  onContextPress,
  contextActionLabel = 'School Year Settings',
  contextHint,
}: StartProps) {
  const { paint, text } = usePresentation();
  if (pickerName && pickerLabel && onPicker) {
    return (
      <ListPicker
        label={pickerName}
        value={pickerLabel}
        expanded={pickerOpen}
        onPress={onPicker}
        stretch={stretch}
      />
    );
  }
  if (!contextLabel) return null;
  if (!onContextPress) {
    return (
      <Text numberOfLines={2} style={paint(styles.plainLabel)}>
        {contextLabel}
      </Text>
    );
  }
  return (
    <PressSurface
      role="button"
      aria-label={`${contextLabel}. ${text(contextActionLabel)}`}
      accessibilityHint={text(contextHint)}
      onPress={onContextPress}
      radius={radius.pill}
      containerStyle={styles.grow}
      faceStyle={listPill}
    >
      <FittingText leastScale={0.6} style={paint(styles.contextLabel)}>
        {contextLabel}
      </FittingText>
      <Icon name="date" color={color.textPrimary} />
    </PressSurface>
  );
}

type SegmentProps = { icon: IconName; label: string; onPress: () => void };

function Segment({ icon, label, onPress }: SegmentProps) {
  const { text } = usePresentation();
  return (
    <PressSurface
      role="button"
      aria-label={text(label)}
      onPress={onPress}
      faceStyle={styles.segment}
    >
      <Icon name={icon} color={color.textPrimary} />
    </PressSurface>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: space[3], marginTop: space[4] },
  grow: { flex: 1 },
  contextLabel: {
    ...typeface('sansRegular', 'base', 'snug'),
    flex: 1,
    color: color.textPrimary,
  },
  plainLabel: {
    ...typeface('sansSemibold', 'base', 'snug'),
    flex: 1,
    color: color.textPrimary,
  },
  segments: {
    flexDirection: 'row',
    marginLeft: 'auto',
    overflow: 'hidden',
    borderWidth: borderWidth.default,
    borderRadius: layout.touchTarget / 2,
    borderColor: color.borderDefault,
    backgroundColor: color.surfaceCard,
  },
  segment: {
    height: layout.touchTarget,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: space[4],
  },
  divider: {
    width: borderWidth.default,
    marginVertical: space[2],
    backgroundColor: color.borderDefault,
  },
});
