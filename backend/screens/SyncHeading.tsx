/*
 * Draws the card at the top of the sync screen: an icon or spinner, the connection, a title with a
 * sentence, and two figures. The summary state picks the wording, icon and tone from a table, and
 * the tone then picks matching ink and background. The card holds no state of its own; the caller
 * supplies the counts, the finished texts and the buttons. A long "last sync" text or a large font
 * puts the figures below each other.
 */
import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import type { SyncSummaryState } from '@/domain/sync/syncSummary';
import { useFontScale } from '@/platform/fontScale';
import { FittingText } from '@/platform/views/fittingText';
import { Announced } from '@/presentation/Announced';
import { Figure } from '@/presentation/Figure';
import { Heading } from '@/presentation/Heading';
import { Icon } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { Card } from '@/screenkit/cards/Card';
import { SYNC_COPY } from './syncCopy';

type SyncHeadingProps = {
  /**
   * Besides the copy, it decides on the spinner and on the colour of the connection dot.
   */
  state: SyncSummaryState;
  /** Changes waiting to upload; null while they are not known. */
  pending: number | null;
  /** Both texts are translated already. */
  lastSynced: string;
  connection: string;
  /** The buttons below the sentence. */
  children: ReactNode;
};

/** The state of synchronisation in one sentence. */
export function SyncHeading({
  state,
  pending,
  lastSynced,
  connection,
  children,
}: SyncHeadingProps) {
  const { paint, text, tint, format } = usePresentation();
  // A state without an entry in this table would fail here, so each state needs its own copy.
  const { title, body, icon, tone } = SYNC_COPY[state];
  // In these two states a spinner replaces the icon and is labelled with the title, so that a
  // screen reader has words for it.
  const isWorking = state === 'checking' || state === 'syncing';
  // Length times font scale estimates the width. 14 letters at scale 1 make 14, which is not above
  // the limit, so the tiles stay side by side; 10 letters at 1.5 make 15, and both tiles take a
  // whole row. Only the last sync is measured, because the other value is a number or a dash.
  const isStacked = lastSynced.length * useFontScale() > LONGEST_BESIDE;
  return (
    <Card style={styles.card}>
      <View style={styles.top}>
        <View style={paint([styles.mark, marks[tone]])}>
          {isWorking ? (
            <ActivityIndicator color={tint(INK[tone])} aria-label={text(title)} />
          ) : (
            <Icon name={icon} size="lg" color={INK[tone]} />
          )}
        </View>
        <View style={paint(styles.connection)}>
          <View style={paint([styles.dot, state === 'offline' ? styles.cut : styles.on])} />
          <Text style={paint(homeType.meta)}>{connection}</Text>
        </View>
      </View>
      <Announced style={styles.copy}>
        <Heading style={paint(homeType.section)}>{text(title)}</Heading>
        <Text style={paint(homeType.body)}>{text(body)}</Text>
      </Announced>
      <View style={styles.figures}>
        <StatTile
          label="Waiting to upload"
          wholeRow={isStacked}
          value={pending === null ? '—' : String(pending)}
          accent={pending !== null && pending > 0}
          spoken={
            pending === null
              ? text('Checking…')
              : format(pending === 1 ? '{0} change' : '{0} changes', [pending])
          }
        />
        <StatTile label="Last sync" value={lastSynced} wholeRow={isStacked} />
      </View>
      {children}
    </Card>
  );
}

/** So many letters of a value fit into half a row, at the smallest that its type shrinks to. */
const LONGEST_BESIDE = 14;

type StatTileProps = {
  label: string;
  value: string;
  /**
   * Both tiles get the same value, so they are stacked together or not at all.
   */
  wholeRow: boolean;
  /**
   * Marks a value that needs notice: the upload tile has it from 1 upwards, but not for 0 or an
   * unknown count.
   */
  accent?: boolean;
  /**
   * What a screen reader says in place of the value. A bare "3" becomes "3 changes", and the dash
   * becomes a word.
   */
  spoken?: string;
};

/**
 * Translates the label but not the value, which must arrive ready to show. Without a spoken text
 * the value itself is read out after the label.
 */
function StatTile({ label, value, wholeRow, accent = false, spoken = value }: StatTileProps) {
  const { paint, text } = usePresentation();
  return (
    <Figure
      label={`${text(label)}: ${spoken}`}
      style={paint([styles.tile, wholeRow && styles.wholeRow, accent && styles.accentTile])}
    >
      <FittingText
        leastScale={0.6}
        style={paint([homeType.stat, styles.figure, accent && styles.accent])}
      >
        {value}
      </FittingText>
      <Text style={paint(homeType.meta)}>{text(label)}</Text>
    </Figure>
  );
}

/**
 * Must have the same tones as the backgrounds below, since one tone is looked up in both.
 */
const INK = {
  neutral: color.infoText,
  success: color.successText,
  warning: color.warningText,
  error: color.dangerText,
};

const marks = StyleSheet.create({
  neutral: { backgroundColor: color.infoBg },
  success: { backgroundColor: color.successBg },
  warning: { backgroundColor: color.warningBg },
  error: { backgroundColor: color.dangerBg },
});

/**
 * A basis of 0 with equal growth splits the row into equal halves, whatever the values' lengths. A
 * whole-row tile raises the basis to 100%, and the wrapping row then moves the next tile to a line
 * of its own. That style has to come after the tile's style to take effect.
 */
const styles = StyleSheet.create({
  card: { gap: space[4] },
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  mark: {
    width: space[12],
    height: space[12],
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.lg,
  },
  connection: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[2],
    paddingHorizontal: space[3],
    paddingVertical: space[1.5],
    borderRadius: radius.pill,
    backgroundColor: color.surfaceSunken,
  },
  dot: { width: space[2], height: space[2], borderRadius: radius.pill },
  on: { backgroundColor: color.successFill },
  cut: { backgroundColor: color.dangerFill },
  copy: { gap: space[1] },
  figures: { flexDirection: 'row', flexWrap: 'wrap', gap: space[3] },
  tile: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 0,
    gap: space[0.5],
    padding: space[3],
    borderRadius: radius.lg,
    backgroundColor: color.surfaceSunken,
  },
  wholeRow: { flexBasis: '100%' },
  accentTile: { backgroundColor: color.warningBg },
  figure: { fontVariant: ['tabular-nums'] },
  accent: { color: color.warningText },
});
