import { StyleSheet, Text, View } from 'react-native';
import { WEEKDAYS } from '@/domain/schedule/weekdays';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { Skeleton, SkeletonText } from './Skeleton';
import { SkeletonRow } from './SkeletonRow';
import {
  ClassCardSkeleton,
  DeliverySkeleton,
  StudentCardSkeleton,
  SummarySkeleton,
} from './skeletonCards';
import { SkeletonCard, SkeletonColumn, SkeletonLine, SkeletonStack } from './skeletonLayout';

const FIELDS = ['Name', 'Description', 'Date'];

export function FormSkeleton({ fields = FIELDS }: { fields?: string[] }) {
  const { paint, text } = usePresentation();
  return (
    <View style={styles.form}>
      {fields.map((name) => (
        <SkeletonStack key={name}>
          <Text style={paint([homeType.bodyStrong, styles.label])}>{text(name)}</Text>
          <SkeletonCard style={styles.field}>
            <Skeleton width="55%" height={space[5]} />
          </SkeletonCard>
        </SkeletonStack>
      ))}
    </View>
  );
}

/** The page of a class or of a learner. */
export function DetailSkeleton({ of }: { of: 'class' | 'student' }) {
  return (
    <SkeletonStack gap={space[5]}>
      {of === 'class' ? <ClassCardSkeleton /> : <StudentCardSkeleton />}
      <SummarySkeleton />
      <SkeletonLine>
        {[0, 1].map((index) => (
          <SkeletonColumn key={index}>
            <Skeleton height={space[12]} radius={radius.pill} />
          </SkeletonColumn>
        ))}
      </SkeletonLine>
      <SkeletonRow trailing={of === 'student'} />
      <SkeletonRow trailing={of === 'student'} />
    </SkeletonStack>
  );
}

export function ScheduleSkeleton() {
  return (
    <SkeletonStack gap={space[4]}>
      <SkeletonCard gap={space[4]}>
        <SkeletonLine spread>
          <Skeleton width={space[8]} height={space[8]} radius={radius.pill} />
          <Skeleton width="46%" height={space[6]} />
          <Skeleton width={space[8]} height={space[8]} radius={radius.pill} />
        </SkeletonLine>
        <View style={styles.week}>
          {WEEKDAYS.map((day) => (
            <View key={day} style={styles.weekday}>
              <SkeletonText width={space[6]} />
            </View>
          ))}
        </View>
        <SkeletonLine spread gap={0}>
          {WEEKDAYS.map((day) => (
            <Skeleton key={day} width={space[6]} height={space[6]} radius={radius.pill} />
          ))}
        </SkeletonLine>
      </SkeletonCard>
      <SummarySkeleton />
      <DeliverySkeleton index={0} />
      <DeliverySkeleton index={1} />
    </SkeletonStack>
  );
}

const styles = StyleSheet.create({
  form: { gap: space[5], paddingVertical: space[3] },
  label: { color: color.textPrimary },
  field: { borderRadius: radius.lg },
  week: { flexDirection: 'row' },
  weekday: { flex: 1, alignItems: 'center' },
});
