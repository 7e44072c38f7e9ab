/*
 * Lists the changes waiting to upload as one row for each sync group, and opens a sheet with the
 * new, edited and deleted records behind a row. Counts and sheet entries are both derived from the
 * same pending list on each render, so they follow it while the sheet is open. The only state here
 * is the group that was tapped. While the counts are being checked, rows can't be pressed and show
 * no number.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { type PendingTableCount, pendingInGroup } from '@/domain/sync/pendingTables';
import { useWindowSize } from '@/platform/window';
import { Button } from '@/presentation/Button';
import { cardRow, hairlineAbove, rowTexts } from '@/presentation/cardParts';
import { Heading } from '@/presentation/Heading';
import { Icon, type IconName } from '@/presentation/Icon';
import { PressSurface } from '@/presentation/PressSurface';
import { Sheet } from '@/presentation/sheet/Sheet';
import { useKept } from '@/presentation/sheet/useKept';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { CardSurface } from '@/screenkit/cards/CardSurface';
import { SYNC_GROUPS } from '../sync/pendingChanges';

/**
 * Keyed by group id. A group without an entry here still gets a row, with the general sync icon.
 */
const ICONS: Record<string, IconName> = {
  classes: 'classes',
  attendance: 'attendance',
  grades: 'grades',
  at_risk: 'flagged',
  students: 'roster',
  others: 'workspace',
};

/**
 * Taken from the list itself, so a group added there is accepted here without a change to this
 * type.
 */
type Group = (typeof SYNC_GROUPS)[number];

/**
 * The row and the sheet's title both go through this, so the renamed "others" group reads the same
 * in both places.
 */
const labelOf = ({ id, label }: Group) => (id === 'others' ? 'Workspace & Contacts' : label);

type SavedChangesProps = { pending: readonly PendingTableCount[]; checking: boolean };

/** What waits to be sent, by kind of record. */
export function SavedChanges({ pending, checking }: SavedChangesProps) {
  const { paint, text } = usePresentation();
  // Holds the group and not its entries: the entries are filtered anew from the pending list, and
  // a sync that ends meanwhile empties the open sheet.
  const [openGroup, setOpenGroup] = useState<Group | null>(null);
  // Visibility follows the open group, but title and entries follow this kept one, so they don't
  // hang on a value that turns null at the moment of closing. Before the first tap it may be null,
  // hence the fallback title and the empty filter.
  const group = useKept(openGroup);
  return (
    <View style={styles.section}>
      <Heading style={paint(homeType.section)}>{text('Saved Changes')}</Heading>
      <Text style={paint(homeType.body)}>
        {text(
          'Counts include new records, edits and deletions. Tap a category to review what is waiting.',
        )}
      </Text>
      <CardSurface>
        {SYNC_GROUPS.map((each, index) => (
          <QueueRow
            key={each.id}
            label={labelOf(each)}
            icon={ICONS[each.id] ?? 'sync'}
            count={pendingInGroup(pending, each.tables)}
            first={index === 0}
            checking={checking}
            onPress={() => setOpenGroup(each)}
          />
        ))}
      </CardSurface>
      <GroupSheet
        visible={openGroup !== null}
        title={group ? labelOf(group) : 'Saved Changes'}
        entries={pending.filter(({ table }) => group?.tables.includes(table))}
        onClose={() => setOpenGroup(null)}
      />
    </View>
  );
}

type QueueRowProps = {
  label: string;
  icon: IconName;
  count: number;
  /**
   * The first row goes without the hairline that separates each later row from the one above.
   */
  first: boolean;
  /**
   * True while the count can't be relied on. It wins over the count: the status says so, the badge
   * is left out and the row is disabled.
   */
  checking: boolean;
  onPress: () => void;
};

function QueueRow({ label, icon, count, first, checking, onPress }: QueueRowProps) {
  const { paint, text, format } = usePresentation();
  // A row with nothing waiting stays visible but can't be pressed, since its sheet would have
  // nothing to list.
  const isWaiting = count > 0;
  // Checking is tested first. With a count of 3 the row says "Checking…" until the check is over,
  // then "Saved on this device"; with 0 it ends at "No pending uploads".
  const status = checking ? 'Checking…' : isWaiting ? 'Saved on this device' : 'No pending uploads';
  return (
    <PressSurface
      role="button"
      aria-label={format('{0}, {1} changes waiting', [text(label), count])}
      accessibilityHint={
        isWaiting ? text('Review the types of changes waiting to upload') : undefined
      }
      aria-disabled={checking || !isWaiting}
      disabled={checking || !isWaiting}
      onPress={onPress}
      faceStyle={[styles.row, !first && hairlineAbove]}
    >
      <Icon name={icon} color={isWaiting ? color.textBrand : color.textTertiary} />
      <View style={rowTexts}>
        <Text style={paint(homeType.rowTitle)}>{text(label)}</Text>
        <Text style={paint(homeType.meta)}>{text(status)}</Text>
      </View>
      {!checking && (
        <View style={paint([styles.badge, isWaiting && styles.waiting])}>
          <Text
            style={paint([homeType.bodyStrong, styles.count, isWaiting && styles.waitingCount])}
          >
            {count}
          </Text>
        </View>
      )}
      {isWaiting && <Icon name="forward" size="sm" color={color.textTertiary} />}
    </PressSurface>
  );
}

type GroupSheetProps = {
  visible: boolean;
  title: string;
  /**
   * One box is drawn for each entry with the table as its key, so a table may appear only once.
   */
  entries: readonly PendingTableCount[];
  onClose: () => void;
};

function GroupSheet({ visible, title, entries, onClose }: GroupSheetProps) {
  const { paint, text } = usePresentation();
  // The list takes at most 60% of the window's height and scrolls beyond that: in a window 800
  // high it stops at 480, which leaves room for the title and the footer.
  const { height } = useWindowSize();
  return (
    <Sheet
      visible={visible}
      title={title}
      closeLabel="Close Saved Changes"
      onDismiss={onClose}
      footer={<Button label="Done" variant="ink" onPress={onClose} />}
    >
      {(paddingBottom) => (
        <ScrollView
          style={{ maxHeight: height * 0.6 }}
          contentContainerStyle={[styles.sheet, { paddingBottom }]}
        >
          <Text style={paint(homeType.body)}>
            {text(
              'These records are saved on this device and will stay pending until the server confirms them.',
            )}
          </Text>
          {entries.length === 0 && (
            <Text style={paint(homeType.rowTitle)}>{text('No pending uploads')}</Text>
          )}
          {entries.map(({ table, label, created, updated, deleted }) => (
            <View key={table} style={paint(styles.box)}>
              <Text style={paint(homeType.rowTitle)}>{capitalised(text(label))}</Text>
              <Fact label="New Records" value={created} />
              <Fact label="Edits" value={updated} />
              <Fact label="Deletions" value={deleted} />
            </View>
          ))}
        </ScrollView>
      )}
    </Sheet>
  );
}

/**
 * Runs after translation, so it is the translated word that gets the capital. An empty text stays
 * empty.
 */
const capitalised = (words: string) => words.charAt(0).toUpperCase() + words.slice(1);

/**
 * Zeros are shown too, so each box has the same three lines. The number drops below its label when
 * the two don't fit side by side.
 */
function Fact({ label, value }: { label: string; value: number }) {
  const { paint, text } = usePresentation();
  return (
    <View style={styles.fact}>
      <Text style={paint(homeType.meta)}>{text(label)}</Text>
      <Text style={paint([homeType.bodyStrong, styles.count])}>{value}</Text>
    </View>
  );
}

/**
 * The waiting styles are listed after the plain ones where they are used, and so override their
 * colours. Tabular digits keep the numbers equally wide as they change.
 */
const styles = StyleSheet.create({
  section: { gap: space[3] },
  row: cardRow,
  badge: {
    minWidth: space[8],
    alignItems: 'center',
    paddingHorizontal: space[2],
    paddingVertical: space[1],
    borderRadius: radius.pill,
    backgroundColor: color.surfaceSunken,
  },
  waiting: { backgroundColor: color.warningBg },
  count: { color: color.textPrimary, fontVariant: ['tabular-nums'] },
  waitingCount: { color: color.warningText },
  sheet: { gap: space[4], paddingHorizontal: space[5] },
  box: {
    gap: space[2],
    padding: space[4],
    borderRadius: radius.lg,
    backgroundColor: color.surfaceSunken,
  },
  fact: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' },
});
