import { StyleSheet, Text, View } from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { useReduceMotion } from '@/platform/reduceMotion';
import { hairline, rowTexts } from '@/presentation/cardParts';
import { Figure } from '@/presentation/Figure';
import { Heading } from '@/presentation/Heading';
import { Icon, type IconName } from '@/presentation/Icon';
import { PressSurface } from '@/presentation/PressSurface';
import { homeType } from '@/presentation/textStyles';
import { color, tones } from '@/presentation/tokens/colours';
import { duration } from '@/presentation/tokens/motion';
import { layout, radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { displayLrn, useLrnVisibility } from '@/records/preferences/lrnVisibilityStore';
import { TintedAvatar } from '@/screenkit/avatars/TintedAvatar';
import { Card } from '@/screenkit/cards/Card';
import { Tag } from '@/screenkit/cards/Tag';
import { SkeletonSlot } from '@/screenkit/skeletons/SkeletonSlot';
import { useSkeletonLoading } from '@/screenkit/skeletons/skeletonContext';

type StudentIdentityCardProps = {
  studentId: string;
  /** The learner's full name. */
  name: string;
  /** The name as lists show it, from which the initials are taken. */
  avatarName: string;
  lrn: string;
  section?: string;
  /** Whether the learner is in the class whose record shows. */
  enrolled: boolean;
  onContacts: () => void;
  onDetails: () => void;
};

/** Who the learner is, with the ways to the guardians and to all details. */
export function StudentIdentityCard({
  studentId,
  name,
  avatarName,
  lrn,
  section,
  enrolled,
  onContacts,
  onDetails,
}: StudentIdentityCardProps) {
  const { paint, text } = usePresentation();
  return (
    <Card style={styles.card}>
      <View style={styles.top}>
        <SkeletonSlot inline radius={radius.pill}>
          <TintedAvatar studentId={studentId} name={avatarName} size={64} />
        </SkeletonSlot>
        <View style={styles.actions}>
          <IdentityAction icon="guardian" label="View contacts" onPress={onContacts} />
          <IdentityAction icon="student-details" label="View student details" onPress={onDetails} />
        </View>
      </View>
      <View style={styles.identity}>
        <SkeletonSlot inline>
          <Heading style={paint([homeType.className, styles.name])}>{name}</Heading>
        </SkeletonSlot>
        <View style={styles.facts}>
          {section && (
            <SkeletonSlot inline>
              <Text style={paint(homeType.body)}>{section}</Text>
            </SkeletonSlot>
          )}
          <SkeletonSlot inline radius={radius.pill}>
            {enrolled ? (
              <Tag icon="enrolled" label="Enrolled" tone={tones.success} />
            ) : (
              <Tag icon="not-enrolled" label="Not enrolled" tone={tones.quiet} />
            )}
          </SkeletonSlot>
        </View>
      </View>
      <View style={paint(hairline)} />
      <View style={styles.reference}>
        <View style={rowTexts}>
          <Text style={paint(homeType.quoteNote)}>{text('Learner Reference Number')}</Text>
          <SkeletonSlot inline>
            <ReferenceNumber lrn={lrn} />
          </SkeletonSlot>
        </View>
        <LrnVisibilityButton />
      </View>
    </Card>
  );
}

function ReferenceNumber({ lrn }: { lrn: string }) {
  const { paint, text } = usePresentation();
  const isHidden = useLrnVisibility((state) => state.hidden);
  const number = (
    <Text selectable={!isHidden} style={paint([homeType.rowTitle, styles.figure])}>
      {displayLrn(lrn, isHidden)}
    </Text>
  );
  return isHidden ? <Figure label={text('LRN hidden')}>{number}</Figure> : number;
}

type IdentityActionProps = { icon: IconName; label: string; onPress: () => void };

function IdentityAction({ icon, label, onPress }: IdentityActionProps) {
  const { text } = usePresentation();
  const isLoading = useSkeletonLoading();
  return (
    <PressSurface
      role="button"
      aria-label={text(label)}
      aria-disabled={isLoading}
      disabled={isLoading}
      tone="subtle"
      radius={layout.touchTarget / 2}
      onPress={onPress}
      faceStyle={[styles.round, styles.action]}
    >
      <Icon name={icon} size="lg" color={isLoading ? color.textTertiary : color.textPrimary} />
    </PressSurface>
  );
}

const SQUEEZE = { duration: duration.fast, easing: Easing.out(Easing.cubic) };

/** Masks the reference numbers of all learners on every screen, or shows them again. */
function LrnVisibilityButton() {
  const { text } = usePresentation();
  const isLoading = useSkeletonLoading();
  const { hidden, toggle } = useLrnVisibility();
  const prefersStill = useReduceMotion();
  const scale = useSharedValue(1);
  const motion = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));
  return (
    <PressSurface
      role="button"
      aria-label={text(hidden ? 'Show learner reference number' : 'Hide learner reference number')}
      aria-disabled={isLoading}
      disabled={isLoading}
      feedback={false}
      radius={layout.touchTarget / 2}
      onPressIn={() => scale.set(prefersStill ? 1 : withTiming(0.88, SQUEEZE))}
      onPressOut={() => scale.set(withTiming(1, SQUEEZE))}
      onPress={toggle}
      faceStyle={styles.round}
    >
      <Animated.View style={motion}>
        <Icon name={hidden ? 'password-show' : 'password-hide'} color={color.textSecondary} />
      </Animated.View>
    </PressSurface>
  );
}

const styles = StyleSheet.create({
  card: { gap: space[3] },
  top: { flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'space-between' },
  actions: { flexDirection: 'row', gap: space[2] },
  round: {
    alignItems: 'center',
    justifyContent: 'center',
    width: layout.touchTarget,
    height: layout.touchTarget,
  },
  action: { backgroundColor: color.surfacePage },
  identity: { gap: space[1.5] },
  name: { color: color.textPrimary },
  facts: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: space[2] },
  reference: { flexDirection: 'row', alignItems: 'center', gap: space[2] },
  figure: { fontVariant: ['tabular-nums'] },
});
