import { StyleSheet, Text, View } from 'react-native';
import { Heading } from '@/presentation/Heading';
import { Icon } from '@/presentation/Icon';
import { IconButton } from '@/presentation/IconButton';
import { PressSurface, ROW_PRESS_DELAY } from '@/presentation/PressSurface';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { layout, radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import type { RecentSearch } from './searchHistoryStore';

export function RecentHeading({ onClear }: { onClear: () => void }) {
  const { paint, text } = usePresentation();
  return (
    <View style={styles.heading}>
      <Heading style={paint([homeType.group, styles.title])}>{text('Recent searches')}</Heading>
      <PressSurface
        role="button"
        aria-label={text('Clear all recent searches')}
        accessibilityHint={text(
          'Opens a confirmation before clearing this workspace’s recent searches.',
        )}
        radius={radius.pill}
        onPress={onClear}
        faceStyle={styles.clear}
      >
        <Text style={paint(homeType.link)}>{text('Clear all')}</Text>
      </PressSurface>
    </View>
  );
}

type RecentRowProps = {
  entry: RecentSearch;
  onSearch: (entry: RecentSearch) => void;
  onRemove: () => void;
};

export function RecentRow({ entry, onSearch, onRemove }: RecentRowProps) {
  const { paint, text, format } = usePresentation();
  const { query, filter } = entry;
  return (
    <View style={styles.row}>
      <PressSurface
        role="button"
        aria-label={format('Search again for {0}', [query])}
        radius={radius.lg}
        pressDelay={ROW_PRESS_DELAY}
        onPress={() => onSearch(entry)}
        containerStyle={styles.grow}
        faceStyle={styles.face}
      >
        <Icon name="clock" color={color.textSecondary} />
        <View style={styles.grow}>
          <Text numberOfLines={1} style={paint([homeType.detail, styles.query])}>
            {query}
          </Text>
          {filter !== 'All' && <Text style={paint(homeType.meta)}>{text(filter)}</Text>}
        </View>
      </PressSurface>
      <IconButton
        name="close"
        variant="plain"
        size={18}
        label={format('Remove recent search {0}', [query])}
        onPress={onRemove}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { flexDirection: 'row', alignItems: 'center', gap: space[3] },
  title: { flex: 1 },
  clear: {
    justifyContent: 'center',
    minHeight: layout.touchTarget,
    paddingHorizontal: space[4],
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: space[1] },
  grow: { flex: 1 },
  face: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[3],
    minHeight: layout.touchTarget,
    paddingVertical: space[2],
  },
  query: { color: color.textPrimary },
});
