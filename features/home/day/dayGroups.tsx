import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Heading } from '@/presentation/Heading';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { CardSurface } from '@/screenkit/cards/CardSurface';

/** Both texts are in English. */
type HeadingProps = { title: string; detail?: string };
type GroupProps = HeadingProps & { children: ReactNode };

/** A heading above one card that holds rows. */
export function ScheduleGroup({ children, ...heading }: GroupProps) {
  return (
    <View style={styles.group}>
      <GroupHeading {...heading} />
      <CardSurface>{children}</CardSurface>
    </View>
  );
}

/** A heading above cards that stand apart. */
export function CardGroup({ children, ...heading }: GroupProps) {
  return (
    <View style={styles.group}>
      <GroupHeading {...heading} />
      {children}
    </View>
  );
}

export function GroupHeading({ title, detail }: HeadingProps) {
  const { paint, text } = usePresentation();
  return (
    <View style={styles.heading}>
      <Heading style={paint([homeType.group, styles.title])}>{text(title)}</Heading>
      {detail && <Text style={paint(homeType.meta)}>{text(detail)}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  group: { gap: space[3] },
  heading: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: space[3] },
  title: { flexGrow: 1, maxWidth: '100%' },
});
