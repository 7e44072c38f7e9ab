import { StyleSheet, Text, View } from 'react-native';
import { localizedDateFormat } from '@/localisation/locale';
import { cardShadow } from '@/presentation/cardParts';
import { Figure } from '@/presentation/Figure';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import type { TeacherClassCard } from '@/records/classes/teacherClasses';
import { ScreenArt } from '@/screenkit/pictures/ScreenArt';
import { SkeletonSlot } from '@/screenkit/skeletons/SkeletonSlot';
import { heroLine } from './heroLine';

const DATE = localizedDateFormat({ month: 'long', day: 'numeric', year: 'numeric' });
const SPOKEN_DATE = localizedDateFormat({
  weekday: 'long',
  month: 'long',
  day: 'numeric',
  year: 'numeric',
});

type TodayHeroProps = {
  now: Date;
  /** Today's classes, in the order of the day. */
  meetings: readonly TeacherClassCard[];
  /** The classes and the school calendar are known. */
  ready: boolean;
  loading: boolean;
  /** Why there is no school today, as the teacher reads it. */
  closure: string | null;
};

/** How many classes meet today, and what comes now. */
export function TodayHero({ now, meetings, ready, loading, closure }: TodayHeroProps) {
  const { paint, text, format, dateText } = usePresentation();
  const badge = text(closure === null ? 'Today' : 'No School Today');
  const isOne = ready && meetings.length === 1;

  function line(): string {
    if (loading) return text('Checking the school calendar…');
    if (!ready) return text('The school calendar could not be loaded.');
    if (closure !== null) return closure;
    if (meetings.length === 0) return text('No classes meet on this day.');
    const [template, values = []] = heroLine(meetings, now);
    return format(template, values);
  }
  const noun = text(isOne ? 'class meeting' : 'class meetings');
  const spoken = [
    `${badge}, `,
    `${dateText(SPOKEN_DATE.format, now)}. `,
    ready ? `${meetings.length} ${noun}. ` : '',
    line(),
  ];

  return (
    <Figure label={spoken.join('')} style={paint([styles.card, cardShadow])}>
      <View style={styles.top}>
        <View style={styles.texts}>
          <View style={paint(styles.badge)}>
            <Text style={paint([homeType.bodyStrong, styles.badgeLabel])}>{badge}</Text>
          </View>
          <View style={styles.count}>
            <SkeletonSlot inline minWidth={space[10]}>
              <Text style={paint(homeType.figure)}>{ready ? meetings.length : '—'}</Text>
            </SkeletonSlot>
            <Text style={paint([homeType.group, styles.countLabel])}>{noun}</Text>
          </View>
          <Text style={paint(homeType.body)}>{dateText(DATE.format, now)}</Text>
        </View>
        <ScreenArt name="class-schedule" />
      </View>
      <View style={paint(styles.band)}>
        <SkeletonSlot>
          <Text style={paint([homeType.bodyStrong, styles.line])}>{line()}</Text>
        </SkeletonSlot>
      </View>
    </Figure>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: radius['2xl'], backgroundColor: color.surfaceCard },
  top: { flexDirection: 'row', alignItems: 'center', gap: space[3], padding: space[4] },
  texts: { flex: 1, gap: space[1.5] },
  badge: {
    alignSelf: 'flex-start',
    paddingHorizontal: space[2.5],
    paddingVertical: space[0.5],
    borderRadius: radius.pill,
    backgroundColor: color.primarySubtle,
  },
  badgeLabel: { color: color.textBrand },
  count: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', columnGap: space[2] },
  countLabel: { flexShrink: 1, paddingBottom: space[1] },
  band: {
    paddingHorizontal: space[4],
    paddingVertical: space[3],
    borderBottomLeftRadius: radius['2xl'],
    borderBottomRightRadius: radius['2xl'],
    backgroundColor: color.primarySubtle,
  },
  line: { color: color.textPrimary },
});
