/*
 * Draws the end of the report page: a link to the at-risk page, then a note on which records the
 * figures rest on. It takes no props and looks the same for each view, class and period.
 */
import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { Note } from '@/screenkit/notices/Note';
import { ReportHeading } from '../parts/ReportHeading';
import { ReportLink } from '../parts/ReportLink';

/** Closes the page: the other reports, and what the figures are made of. */
export function MoreReports() {
  // The link title is translated here because ReportLink shows titles as they are; its detail is
  // handed over in English.
  const { text } = usePresentation();
  const router = useRouter();
  return (
    <View style={styles.more}>
      <ReportHeading title="More Reports" />
      <ReportLink
        icon="flagged"
        title={text('At-Risk Monitoring')}
        detail="Review saved attendance and grade alerts."
        onPress={() => router.push('/reports/at-risk')}
      />
      <Note icon="offline-data">
        Reports reflect records saved on this device. Sync to receive newer changes. Attendance
        covers recorded dates; the selected period applies to grades.
      </Note>
    </View>
  );
}

const styles = StyleSheet.create({ more: { gap: space[4], paddingTop: space[6] } });
