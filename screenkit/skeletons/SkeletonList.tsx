/*
 * Chooses placeholders by variant and wraps them in one group, which announces the label once for
 * the whole list or page. Membership in two lookup tables decides the layout: a wrapping grid of
 * tiles, a column of repeated items, or else a single page.
 */
import { StyleSheet, View } from 'react-native';
import { space } from '@/presentation/tokens/sizes';
import { SkeletonGroup } from './SkeletonGroup';
import { SkeletonRow } from './SkeletonRow';
import {
  ActivitySkeleton,
  AssessmentSkeleton,
  ClassCardSkeleton,
  ContactSkeleton,
  DeliverySkeleton,
  GridTileSkeleton,
  MetricSkeleton,
  RiskSkeleton,
  StudentCardSkeleton,
  SummarySkeleton,
} from './skeletonCards';
import { DetailSkeleton, FormSkeleton, ScheduleSkeleton } from './skeletonPages';

/**
 * These are called as plain functions with the item's index, not mounted as components, so hooks
 * don't belong in them.
 */
const REPEATED = {
  row: () => <SkeletonRow />,
  'class-row': () => <SkeletonRow square />,
  'class-card': () => <ClassCardSkeleton />,
  'student-card': () => <StudentCardSkeleton />,
  summary: () => <SummarySkeleton />,
  activity: () => <ActivitySkeleton />,
  delivery: (index: number) => <DeliverySkeleton index={index} />,
  contact: () => <ContactSkeleton />,
  assessment: () => <AssessmentSkeleton />,
  risk: () => <RiskSkeleton />,
  report: () => <MetricSkeleton />,
};

/**
 * The keys also mark which variants are laid out as a grid; the values are the tiles' panel
 * heights.
 */
const PANEL_HEIGHTS = { 'class-grid': space[32], 'student-grid': space[24] };

type RepeatedVariant = keyof typeof REPEATED;
type GridVariant = keyof typeof PANEL_HEIGHTS;
type PageVariant = 'form' | 'class-detail' | 'student-detail' | 'schedule';

/**
 * A key added to either table joins this union by itself. A new page variant must be added by hand
 * and handled in `PageSkeleton`, or it is drawn as a student's detail page.
 */
export type SkeletonVariant = RepeatedVariant | GridVariant | PageVariant;

type SkeletonListProps = {
  /** What the loading content will look like. */
  variant?: SkeletonVariant;
  /** How many rows or cards there are. Pages ignore it. */
  count?: number;
  /** What is loading, in English. */
  label: string;
  /** The English labels of a form's fields. */
  fields?: string[];
};

/** Stands in place of a list or a page that is loading. */
export function SkeletonList({ variant = 'row', count = 3, label, fields }: SkeletonListProps) {
  return (
    <SkeletonGroup label={label} style={styles.group}>
      {variant in PANEL_HEIGHTS ? (
        <View style={styles.grid}>
          {numbers(count + (count % 2)).map((index) => (
            <GridTileSkeleton key={index} panelHeight={PANEL_HEIGHTS[variant as GridVariant]} />
          ))}
        </View>
      ) : variant in REPEATED ? (
        <View style={styles.list}>
          {numbers(count).map((index) => (
            <View key={index}>{REPEATED[variant as RepeatedVariant](index)}</View>
          ))}
        </View>
      ) : (
        <PageSkeleton variant={variant as PageVariant} fields={fields} />
      )}
    </SkeletonGroup>
  );
}

function PageSkeleton({ variant, fields }: { variant: PageVariant; fields?: string[] }) {
  if (variant === 'form') return <FormSkeleton fields={fields} />;
  if (variant === 'schedule') return <ScheduleSkeleton />;
  return <DetailSkeleton of={variant === 'class-detail' ? 'class' : 'student'} />;
}

/**
 * Being even, this limit keeps a capped grid even too, because the cap is applied after the grid
 * has rounded its count up.
 */
const MOST = 8;

/**
 * Gives the indexes 0 to n - 1, with n held between 1 and `MOST`. A count of 0 still gives one
 * placeholder, so a loading list is never blank.
 */
const numbers = (count: number) =>
  Array.from({ length: Math.min(Math.max(count, 1), MOST) }, (_, index) => index);

const styles = StyleSheet.create({
  group: { width: '100%' },
  list: { gap: space[3] },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: space[3] },
});
