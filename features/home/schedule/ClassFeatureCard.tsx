import { StyleSheet, Text, View } from 'react-native';
import { ClassCardHandoff } from '@/features/classes/handoff/ClassCardHandoff';
import { ClassIdentityPanel } from '@/features/classes/page/ClassIdentityPanel';
import { Button } from '@/presentation/Button';
import { cardShadow } from '@/presentation/cardParts';
import { Icon } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { type ClassEntry, featureTexts } from './todayTexts';

type ClassFeatureCardProps = {
  entry: ClassEntry;
  /** Opens the class's page. */
  onView: () => void;
  /** Opens today's register. */
  onAttendance: () => void;
};

/** The class that is on now or comes next, with its register one tap away. */
export function ClassFeatureCard({ entry, onView, onAttendance }: ClassFeatureCardProps) {
  const presentation = usePresentation();
  const { paint, text } = presentation;
  const { cls } = entry;
  const { isOngoing, timeContext, registerLine, action, spoken } = featureTexts(
    entry,
    presentation,
  );
  return (
    <View style={paint([styles.card, cardShadow])}>
      <ClassCardHandoff
        classId={cls.id}
        role="button"
        aria-label={spoken}
        accessibilityActions={[{ name: 'activate', label: text('Open Class') }]}
        onAccessibilityAction={onView}
        radius={radius.xl}
        faceStyle={styles.face}
        onPress={onView}
      >
        <ClassIdentityPanel
          group={cls.subjectGroup}
          subjectName={cls.subjectName}
          sectionLabel={cls.sectionLabel}
          startTime={cls.startTime}
          endTime={cls.endTime}
          meetingDays={cls.meetingDays}
          room={cls.room}
          timeContext={timeContext}
          badge={<Badge isOngoing={isOngoing} />}
        />
        <View style={styles.register}>
          <Icon name="roster" size="sm" color={color.textSecondary} />
          <Text style={paint([homeType.body, styles.registerLine])}>{registerLine}</Text>
        </View>
      </ClassCardHandoff>
      {action && (
        <View style={styles.action}>
          <Button label={action} variant="ink" weight="semibold" onPress={onAttendance} />
        </View>
      )}
    </View>
  );
}

function Badge({ isOngoing }: { isOngoing: boolean }) {
  const { paint, text } = usePresentation();
  return (
    <View style={paint(styles.badge)}>
      <View style={paint([styles.dot, isOngoing && styles.live])} />
      <Text style={paint([homeType.bodyStrong, styles.badgeLabel])}>
        {text(isOngoing ? 'Ongoing' : 'Up Next')}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: radius.xl, backgroundColor: color.surfaceCard },
  face: { gap: space[3], padding: space[1.5], backgroundColor: color.surfaceCard },
  register: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[2],
    paddingHorizontal: space[3],
    paddingBottom: space[1.5],
  },
  registerLine: { flexShrink: 1 },
  action: { paddingHorizontal: space[4], paddingTop: space[1], paddingBottom: space[4] },
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[1.5],
    paddingHorizontal: space[2.5],
    paddingVertical: space[1],
    borderRadius: radius.pill,
    backgroundColor: color.surfaceCard,
  },
  dot: {
    width: space[2],
    height: space[2],
    borderRadius: radius.pill,
    backgroundColor: color.textTertiary,
  },
  live: { backgroundColor: color.primary },
  badgeLabel: { color: color.textPrimary },
});
