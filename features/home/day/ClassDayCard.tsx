import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ClassCardHandoff } from '@/features/classes/handoff/ClassCardHandoff';
import { cardShadow, rowCard, rowTexts } from '@/presentation/cardParts';
import { SubjectThumb } from '@/presentation/subjects/SubjectThumb';
import { homeType } from '@/presentation/textStyles';
import { radius, space } from '@/presentation/tokens/sizes';
import { useIsLargeType } from '@/presentation/useIsLargeType';
import { usePresentation } from '@/presentation/usePresentation';
import type { TeacherClassCard } from '@/records/classes/teacherClasses';
import { Card } from '@/screenkit/cards/Card';
import { Skeleton } from '@/screenkit/skeletons/Skeleton';
import { SkeletonSlot } from '@/screenkit/skeletons/SkeletonSlot';
import { dayTime, placeOf } from './classTimeTexts';
import { type ClassDayStatus, StatusChip } from './StatusChip';

type ClassDayCardProps = {
  cls: TeacherClassCard;
  status?: ClassDayStatus;
  secondaryStatus?: ClassDayStatus;
  onPress: () => void;
  /** What a press does, in English. */
  action?: string;
  /** False where a press leads elsewhere than to the class page. */
  transitionToClass?: boolean;
};

export function ClassDayCard({
  cls,
  status,
  secondaryStatus,
  onPress,
  action = 'Open class',
  transitionToClass = true,
}: ClassDayCardProps) {
  const { paint, text } = usePresentation();
  const time = dayTime(cls);
  const place = placeOf(cls);
  const placeLines = useIsLargeType() ? 4 : 2;
  const shown = [text(time), place, text(status?.label), text(secondaryStatus?.label)];
  const spoken = [cls.subjectName, ...shown, text(action)];
  return (
    <ClassCardHandoff
      classId={cls.id}
      enabled={transitionToClass}
      role="button"
      aria-label={spoken.filter(Boolean).join('. ')}
      radius={radius.xl}
      containerStyle={cardShadow}
      faceStyle={rowCard}
      onPress={onPress}
    >
      <View style={rowTexts}>
        <Text numberOfLines={2} style={paint(homeType.rowTitle)}>
          {cls.subjectName}
        </Text>
        <Text numberOfLines={2} style={paint(homeType.body)}>
          {text(time)}
        </Text>
        <Text numberOfLines={placeLines} style={paint(homeType.body)}>
          {place}
        </Text>
        {(status || secondaryStatus) && (
          <View style={styles.chips}>
            {status && <StatusChip status={status} />}
            {secondaryStatus && <StatusChip status={secondaryStatus} />}
          </View>
        )}
      </View>
      <SubjectThumb group={cls.subjectGroup} size={48} />
    </ClassCardHandoff>
  );
}

/** Holds the place of a day card inside a loading group. */
export function ClassDayCardSkeleton() {
  const { paint } = usePresentation();
  return (
    <Card style={rowCard}>
      <View style={rowTexts}>
        <SkeletonSlot inline minWidth={192}>
          <Text style={paint(homeType.rowTitle)}>Subject</Text>
        </SkeletonSlot>
        <SkeletonSlot inline minWidth={144}>
          <Text style={paint(homeType.body)}>Time</Text>
        </SkeletonSlot>
        <SkeletonSlot inline minWidth={128}>
          <Text style={paint(homeType.body)}>Section</Text>
        </SkeletonSlot>
      </View>
      <Skeleton width={48} height={48} radius={radius.lg} />
    </Card>
  );
}

/** Stands in place of classes, on a closed day for instance. */
export function DayNoteCard({ children }: { children: ReactNode }) {
  const { paint } = usePresentation();
  return (
    <Card>
      <Text style={paint(homeType.body)}>{children}</Text>
    </Card>
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', columnGap: space[1.5] },
});
