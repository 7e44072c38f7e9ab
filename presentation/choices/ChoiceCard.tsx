import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { color } from '../tokens/colours';
import { radius, space } from '../tokens/sizes';
import { fontRN, fontSize, typeface } from '../tokens/type';
import { usePresentation } from '../usePresentation';
import { type ChoiceProps, ChoiceSurface } from './ChoiceSurface';
import { Radio } from './Radio';

type ChoiceCardProps = ChoiceProps & {
  title: string;
  subtitle?: string;
  /** Shown as it is, without a translation. */
  badge?: string;
  /** Stands before the texts. */
  leading?: ReactNode;
  /** Stands below the texts. */
  children?: ReactNode;
  cardRadius?: number;
  /** The title is the teacher's own and stays as it is. */
  nativeLabel?: boolean;
};

/** A card to choose, with a radio mark. */
export function ChoiceCard({
  title,
  subtitle,
  badge,
  leading,
  children,
  cardRadius = radius.lg,
  nativeLabel = false,
  accessibilityLabel,
  ...choice
}: ChoiceCardProps) {
  const { paint, text } = usePresentation();

  const say = (words: string) => (nativeLabel ? words : text(words));
  const visibleTexts = [say(title), text(subtitle), badge].filter(Boolean).join(', ');

  return (
    <ChoiceSurface
      {...choice}
      spokenLabel={accessibilityLabel ? say(accessibilityLabel) : visibleTexts}
      radius={cardRadius}
      faceStyle={styles.face}
    >
      <View style={styles.row}>
        {leading}
        <View style={styles.texts}>
          <View style={styles.heading}>
            <Text style={paint(styles.title)}>{say(title)}</Text>
            {badge ? <Text style={paint(styles.badge)}>{badge}</Text> : null}
          </View>
          {subtitle ? <Text style={paint(styles.subtitle)}>{text(subtitle)}</Text> : null}
        </View>
        <Radio selected={choice.selected} />
      </View>
      {children && <View style={styles.below}>{children}</View>}
    </ChoiceSurface>
  );
}

const styles = StyleSheet.create({
  face: { padding: space[4] },
  row: { flexDirection: 'row', alignItems: 'center', gap: space[3] },
  texts: { flex: 1, gap: space[0.5] },
  heading: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: space[2],
    rowGap: space[1],
  },
  title: { ...typeface('sansBold', 'base', 'snug'), color: color.textPrimary },
  badge: {
    overflow: 'hidden',
    paddingHorizontal: space[2],
    borderRadius: radius.pill,
    backgroundColor: color.primarySubtle,
    fontFamily: fontRN.sansBold,
    fontSize: fontSize.xs,
    color: color.textBrand,
  },
  subtitle: { ...typeface('sansRegular', 'sm', 'normal'), color: color.textSecondary },
  below: { marginTop: space[3] },
});
