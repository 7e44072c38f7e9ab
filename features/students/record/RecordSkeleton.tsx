import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { systemClock } from '@/platform/clock';
import { InertView } from '@/platform/views/inertView';
import { space } from '@/presentation/tokens/sizes';
import { SkeletonGroup } from '@/screenkit/skeletons/SkeletonGroup';
import { SkeletonList } from '@/screenkit/skeletons/SkeletonList';
import { SkeletonSlot } from '@/screenkit/skeletons/SkeletonSlot';
import { ClassScope } from './ClassScope';
import { StudentIdentityCard } from './StudentIdentityCard';
import { type RecordTab, StudentRecordTabs } from './StudentRecordTabs';

const nothing = () => undefined;

/** Most records are read by then, and to draw this first would only delay them. */
const SHOWN_AFTER_MS = 300;

/** Stands below the title of a learner whose record is being read. */
export function RecordSkeleton({ tab }: { tab: RecordTab }) {
  const [isSlow, setSlow] = useState(false);
  useEffect(() => systemClock.after(SHOWN_AFTER_MS, () => setSlow(true)), []);
  if (!isSlow) return null;
  return (
    <View style={styles.page}>
      <SkeletonGroup label="Loading student details">
        <StudentIdentityCard
          studentId=""
          name="Student name"
          avatarName=""
          lrn="000000000000"
          section="Grade and section"
          enrolled={false}
          onContacts={nothing}
          onDetails={nothing}
        />
      </SkeletonGroup>
      <InertView inert>
        <SkeletonGroup label="Loading class record">
          <SkeletonSlot>
            <ClassScope selectedClass={null} count={0} />
          </SkeletonSlot>
        </SkeletonGroup>
        <View style={styles.tabs}>
          <StudentRecordTabs value={tab} onChange={nothing} />
        </View>
      </InertView>
      <SkeletonList variant="summary" count={2} label="Loading student details" />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { gap: space[4] },
  tabs: { paddingTop: space[2] },
});
