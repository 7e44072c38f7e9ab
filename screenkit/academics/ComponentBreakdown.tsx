import { Fragment } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { GradeComponent } from '@/domain/grading/gradeComponents';
import type { GradingSystem } from '@/domain/grading/gradingConfig';
import { componentLabel } from '@/domain/grading/gradingPeriods';
import { useFontScale } from '@/platform/fontScale';
import { hairline } from '@/presentation/cardParts';
import { Heading } from '@/presentation/Heading';
import { Icon } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { Card } from '../cards/Card';
import { ProgressRing } from '../progress/ProgressRing';
import { COMPONENT_ICONS } from './componentLook';

/** What a grade component brings to a learner's grade. The texts are shown as given. */
type ComponentShare = {
  component: GradeComponent;
  percentageScore: number | null;
  /** The percentage as it is read out. */
  spokenScore: string;
  /** How much of it is scored. */
  progress: string;
  figure: string;
};

type ComponentBreakdownProps = {
  system: GradingSystem;
  shares: readonly ComponentShare[];
  /** What the figures are, in English. */
  caption: string;
};

/** The card that says what a learner's grade is made of. */
export function ComponentBreakdown({ system, shares, caption }: ComponentBreakdownProps) {
  const { paint, text } = usePresentation();
  return (
    <Card style={styles.card}>
      <Heading style={paint(homeType.cardTitle)}>{text('Component Breakdown')}</Heading>
      {shares.map((share, index) => (
        <Fragment key={share.component}>
          {index > 0 && <View style={paint(hairline)} />}
          <ComponentLine {...share} system={system} caption={caption} />
        </Fragment>
      ))}
    </Card>
  );
}

type ComponentLineProps = ComponentShare & { system: GradingSystem; caption: string };

function ComponentLine({ system, caption, ...share }: ComponentLineProps) {
  const { paint, text } = usePresentation();
  const name = text(componentLabel(system, share.component));
  const flexBasis = LEAST_NAME_WIDTH * useFontScale();
  return (
    <View style={styles.line}>
      <ProgressRing
        percent={share.percentageScore}
        size={space[12]}
        label={`${name} ${share.spokenScore}`}
      />
      <View style={[styles.texts, { flexBasis }]}>
        <View style={styles.name}>
          <Icon name={COMPONENT_ICONS[share.component]} size="sm" color={color.textBrand} />
          <Text style={paint([homeType.rowTitle, styles.label])}>{name}</Text>
        </View>
        <Text style={paint([homeType.meta, styles.figures])}>{share.progress}</Text>
      </View>
      <View style={paint(styles.figure)}>
        <Text style={paint([homeType.rowTitle, styles.figures])}>{share.figure}</Text>
        <Text style={paint(homeType.quoteNote)}>{text(caption)}</Text>
      </View>
    </View>
  );
}

/** The least room for a component's name: with less, its figure goes to a line of its own. */
const LEAST_NAME_WIDTH = 112;

const styles = StyleSheet.create({
  card: { gap: space[3] },
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: space[3],
    rowGap: space[1.5],
  },
  texts: { flexGrow: 1, maxWidth: '100%', gap: space[0.5] },
  name: { flexDirection: 'row', alignItems: 'center', gap: space[1.5] },
  label: { flexShrink: 1 },
  figure: {
    alignItems: 'center',
    marginLeft: 'auto',
    minWidth: space[16],
    paddingHorizontal: space[2],
    paddingVertical: space[1],
    borderRadius: radius.md,
    backgroundColor: color.surfacePage,
  },
  figures: { fontVariant: ['tabular-nums'] },
});
