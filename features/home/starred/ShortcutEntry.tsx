import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/presentation/Icon';
import { IconButton } from '@/presentation/IconButton';
import { PressSurface, ROW_PRESS_DELAY } from '@/presentation/PressSurface';
import { SubjectThumb } from '@/presentation/subjects/SubjectThumb';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { borderWidth, ICON_SIZE, layout, radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { TintedAvatar } from '@/screenkit/avatars/TintedAvatar';
import type { ShortcutRow } from './starredRows';

type ShortcutEntryProps = {
  item: ShortcutRow;
  onOpen: (item: ShortcutRow) => void;
  onRemove: (item: ShortcutRow) => void;
};

/** A starred class or learner: the row opens it, its star takes it away. */
export const ShortcutEntry = memo(function ShortcutEntry({
  item,
  onOpen,
  onRemove,
}: ShortcutEntryProps) {
  const { paint, format } = usePresentation();
  const { title, subtitle, subjectGroup, first, last } = item;
  return (
    <View style={paint([styles.entry, first && styles.first, last && styles.last])}>
      <PressSurface
        role="button"
        aria-label={format('Open {0}', [[title, subtitle].filter(Boolean).join(', ')])}
        radius={radius.xl}
        pressDelay={ROW_PRESS_DELAY}
        onPress={() => onOpen(item)}
        faceStyle={styles.face}
      >
        {subjectGroup ? (
          <SubjectThumb group={subjectGroup} size={PICTURE_SIZE} />
        ) : (
          <TintedAvatar studentId={item.id} name={title} size={PICTURE_SIZE} />
        )}
        <View style={styles.texts}>
          <Text style={paint(homeType.rowTitle)}>{title}</Text>
          {subtitle && (
            <Text numberOfLines={2} style={paint(homeType.meta)}>
              {subtitle}
            </Text>
          )}
        </View>
        <View style={styles.starRoom} />
        <Icon name="forward" size="sm" color={color.textTertiary} />
      </PressSurface>
      <View style={styles.star}>
        <IconButton
          name="star"
          selected
          variant="plain"
          size={ICON_SIZE.md}
          color={color.warningFill}
          label={format('Remove {0} From Starred', [title])}
          onPress={() => onRemove(item)}
        />
      </View>
      {!last && <View style={paint(styles.line)} />}
    </View>
  );
});

const PICTURE_SIZE = 40;
const CHEVRON_ROOM = space[4] + ICON_SIZE.sm;

const styles = StyleSheet.create({
  entry: { justifyContent: 'center', backgroundColor: color.surfaceCard },
  first: { borderTopLeftRadius: radius.xl, borderTopRightRadius: radius.xl },
  last: { borderBottomLeftRadius: radius.xl, borderBottomRightRadius: radius.xl },
  face: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[3],
    minHeight: 72,
    paddingHorizontal: space[4],
    paddingVertical: space[2],
  },
  texts: { flex: 1, gap: space[0.5] },
  starRoom: { width: layout.touchTarget - space[3] },
  star: { position: 'absolute', right: CHEVRON_ROOM },
  line: {
    position: 'absolute',
    right: space[4],
    bottom: 0,
    left: 68,
    height: borderWidth.default,
    backgroundColor: color.borderDefault,
  },
});
