import { StyleSheet, Text, View } from 'react-native';
import type { JoinRequest } from '@/backend/join/joinRequests';
import { Announced } from '@/presentation/Announced';
import { Button } from '@/presentation/Button';
import { Icon, type IconName } from '@/presentation/Icon';
import { SettingsIconTile } from '@/presentation/settings/SettingsIconTile';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { Card } from '@/screenkit/cards/Card';
import type { SchoolRequest } from './useSchoolRequests';

type RequestCardProps = {
  school: SchoolRequest;
  isChecking: boolean;
  onCheck: () => void;
  onOpen: () => void;
};

/** What became of the request to one school. */
export function RequestCard({ school, isChecking, onCheck, onOpen }: RequestCardProps) {
  const { paint, text } = usePresentation();
  const { request, schoolName, isOpen } = school;
  const { title, body, icon, ink, background } = isOpen ? READY : STATUSES[request.status];
  const isUndecided = request.status === 'pending' || request.status === 'approved';
  return (
    <Card style={styles.card}>
      <Announced style={styles.row}>
        <SettingsIconTile style={{ backgroundColor: background }}>
          <Icon name={icon} color={ink} />
        </SettingsIconTile>
        <View style={styles.texts}>
          <Text style={paint(homeType.rowTitle)}>{schoolName ?? text('School workspace')}</Text>
          <Text style={paint([homeType.bodyStrong, { color: ink }])}>{text(title)}</Text>
          <Text style={paint(homeType.body)}>{text(body)}</Text>
        </View>
      </Announced>
      {isOpen ? (
        <Button label="Open School Workspace" variant="secondary" onPress={onOpen} />
      ) : (
        isUndecided && (
          <Button
            label="Check Request Status"
            variant="secondary"
            loading={isChecking}
            onPress={onCheck}
          />
        )
      )}
    </Card>
  );
}

type Standing = { title: string; body: string; icon: IconName; ink: string; background: string };

const SUCCESS = {
  icon: 'resolved' as const,
  ink: color.successText,
  background: color.successBg,
};

const READY: Standing = {
  ...SUCCESS,
  title: 'School workspace ready',
  body: 'The workspace and assigned classes are now available on this phone.',
};

const STATUSES: Record<JoinRequest['status'], Standing> = {
  pending: {
    title: 'Waiting for approval',
    body: 'A school administrator can approve or reject this request from the ELOM web portal.',
    icon: 'sync-pending',
    ink: color.warningText,
    background: color.warningBg,
  },
  approved: {
    ...SUCCESS,
    title: 'Request approved',
    body: 'Sync this phone to receive the school workspace and any classes assigned to you.',
  },
  rejected: {
    title: 'Request not approved',
    body: 'Your personal workspace is unchanged. Check the code with the school before asking again.',
    icon: 'at-risk',
    ink: color.dangerText,
    background: color.dangerBg,
  },
  cancelled: {
    title: 'Request withdrawn',
    body: 'No school access was added. You can send a new request when you are ready.',
    icon: 'info',
    ink: color.infoText,
    background: color.infoBg,
  },
};

const styles = StyleSheet.create({
  card: { gap: space[4] },
  row: { flexDirection: 'row', gap: space[3] },
  texts: { flex: 1, gap: space[1] },
});
