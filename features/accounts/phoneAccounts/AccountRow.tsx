import { StyleSheet, Text, View } from 'react-native';
import type { PhoneAccount } from '@/backend/accounts/savedAccounts';
import { Icon } from '@/presentation/Icon';
import { PressSurface } from '@/presentation/PressSurface';
import { homeType } from '@/presentation/textStyles';
import { color, tones } from '@/presentation/tokens/colours';
import { layout, radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { TeacherAvatar } from '@/screenkit/avatars/TeacherAvatar';
import { CardSurface } from '@/screenkit/cards/CardSurface';
import { IconTile } from '@/screenkit/cards/IconTile';

const AVATAR = space[12];

type AccountRowProps = {
  row: PhoneAccount;
  disabled: boolean;
  onChoose: () => void;
  onRemove: () => void;
};

/** An account on this phone: press it to sign in, or remove it. */
export function AccountRow({ row, disabled, onChoose, onRemove }: AccountRowProps) {
  const { paint, text, format } = usePresentation();
  const { account, sealed } = row;
  const displayName = account
    ? account.name || account.email
    : text('Saved work from an earlier version');
  const status = statusOf(row);
  const spokenStatus = format(status.template, status.values);

  return (
    <CardSurface>
      <View style={styles.card}>
        <PressSurface
          role="button"
          aria-label={
            account
              ? format('{0}, {1}. {2}', [displayName, account.email, spokenStatus])
              : format('{0}. {1}', [displayName, spokenStatus])
          }
          accessibilityHint={text('Opens sign-in for this account')}
          disabled={disabled || !account}
          onPress={onChoose}
          containerStyle={styles.main}
          faceStyle={styles.face}
        >
          {account ? (
            <TeacherAvatar name={displayName} uri={account.avatarUri} size={AVATAR} />
          ) : (
            <IconTile round large icon="sync-pending" tone={tones.warning} />
          )}
          <View style={styles.texts}>
            <Text numberOfLines={2} style={paint(homeType.rowTitle)}>
              {displayName}
            </Text>
            {account?.name ? (
              <Text numberOfLines={1} style={paint(homeType.meta)}>
                {account.email}
              </Text>
            ) : null}
            <Text style={paint(sealed ? [homeType.bodyStrong, styles.waiting] : homeType.meta)}>
              {spokenStatus}
            </Text>
          </View>
        </PressSurface>
        <PressSurface
          role="button"
          aria-label={format(sealed ? 'Erase unsent work for {0}' : 'Remove {0} from this phone', [
            displayName,
          ])}
          disabled={disabled}
          onPress={onRemove}
          radius={radius.pill}
          containerStyle={styles.remove}
          faceStyle={styles.removeFace}
        >
          <Icon name="close" color={color.textSecondary} />
        </PressSurface>
      </View>
    </CardSurface>
  );
}

function statusOf({ sealed, unsent }: PhoneAccount): { template: string; values: number[] } {
  if (!sealed) return { template: 'Signed out. Nothing waiting to send.', values: [] };
  if (unsent === null) return { template: 'Unsent work is saved here', values: [] };
  const template = unsent === 1 ? '{0} change waiting to send' : '{0} changes waiting to send';
  return { template, values: [unsent] };
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center' },
  main: { flex: 1 },
  face: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[3],
    padding: space[4],
    paddingRight: space[1],
  },
  texts: { flex: 1, gap: space[0.5] },
  waiting: { color: color.warningText },
  remove: { marginRight: space[2] },
  removeFace: {
    alignItems: 'center',
    justifyContent: 'center',
    width: layout.touchTarget,
    height: layout.touchTarget,
  },
});
