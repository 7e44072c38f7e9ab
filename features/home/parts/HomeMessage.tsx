import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useWindowSize } from '@/platform/window';
import { Announced } from '@/presentation/Announced';
import { cardShadow } from '@/presentation/cardParts';
import { Heading } from '@/presentation/Heading';
import { Icon } from '@/presentation/Icon';
import { PressSurface } from '@/presentation/PressSurface';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { layout, radius, space } from '@/presentation/tokens/sizes';
import { useIsLargeType } from '@/presentation/useIsLargeType';
import { usePresentation } from '@/presentation/usePresentation';
import { ElomMascot } from '@/screenkit/pictures/ElomMascot';
import type { ElomMascotVariant } from '@/screenkit/pictures/mascotPoses';
import { ScreenArt, type ScreenArtName } from '@/screenkit/pictures/ScreenArt';

type HomeCardProps = { featured?: boolean; children: ReactNode };

/** The card of every message on Home. */
export function HomeCard({ featured = false, children }: HomeCardProps) {
  const { paint } = usePresentation();
  return (
    <View style={paint([styles.card, featured ? styles.featured : [styles.plain, cardShadow]])}>
      {children}
    </View>
  );
}

type HomeMessageProps = Omit<HomeCardProps, 'children'> & {
  /** An English text to translate, as the eyebrow. */
  title: string;
  /** Already translated: it may hold what a school wrote. */
  body: string;
  eyebrow?: string;
  mascot?: ElomMascotVariant;
  art?: ScreenArtName;
  /** The links below the texts. */
  children?: ReactNode;
};

/** Says in place of a section how things stand, and where to go from there. */
export function HomeMessage({
  title,
  body,
  eyebrow,
  mascot,
  art,
  featured = false,
  children,
}: HomeMessageProps) {
  const { paint, text } = usePresentation();
  const { width } = useWindowSize();
  const isStacked = useIsLargeType();
  const pictureSize = Math.min(96, width * 0.22);
  return (
    <HomeCard featured={featured}>
      {eyebrow && <Text style={paint(homeType.link)}>{text(eyebrow)}</Text>}
      <View style={isStacked ? styles.stacked : styles.beside}>
        <View style={isStacked ? styles.texts : [styles.texts, styles.grow]}>
          <Heading style={paint(featured ? homeType.cardTitle : homeType.group)}>
            {text(title)}
          </Heading>
          <Text style={paint(homeType.body)}>{body}</Text>
        </View>
        {mascot ? (
          <ElomMascot variant={mascot} size={pictureSize} />
        ) : (
          art && <ScreenArt name={art} size={pictureSize} />
        )}
      </View>
      {children && <View style={styles.links}>{children}</View>}
    </HomeCard>
  );
}

/** Says what could not be read, also to a screen reader. The body is in English, too. */
export function HomeFailure({ body, ...message }: Omit<HomeMessageProps, 'mascot' | 'art'>) {
  const { text } = usePresentation();
  return (
    <Announced urgent>
      <HomeMessage {...message} body={text(body)} />
    </Announced>
  );
}

/** `label` is in English. */
type HomeLinkProps = { label: string; onPress: () => void };

export function HomeLink({ label, onPress }: HomeLinkProps) {
  const { paint, text } = usePresentation();
  return (
    <PressSurface
      role="button"
      aria-label={text(label)}
      onPress={onPress}
      radius={radius.pill}
      containerStyle={styles.reach}
      faceStyle={styles.link}
    >
      <Text style={paint([homeType.link, styles.linkLabel])}>{text(label)}</Text>
      <Icon name="forward" size="sm" color={color.textBrand} />
    </PressSurface>
  );
}

const styles = StyleSheet.create({
  card: { gap: space[2], padding: space[4] },
  plain: { borderRadius: radius.xl, backgroundColor: color.surfaceCard },
  featured: { borderRadius: radius['2xl'], backgroundColor: color.primarySubtle },
  beside: { flexDirection: 'row', alignItems: 'center', gap: space[3] },
  stacked: { gap: space[3] },
  texts: { gap: space[1] },
  grow: { flex: 1 },
  // The links are higher than their labels.
  links: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: space[6],
    marginBottom: -space[2],
  },
  // The label stands in line with the card's texts.
  reach: { flexShrink: 1, marginHorizontal: -space[3] },
  link: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[1],
    minHeight: layout.touchTarget,
    paddingVertical: space[2],
    paddingHorizontal: space[3],
  },
  linkLabel: { flexShrink: 1 },
});
