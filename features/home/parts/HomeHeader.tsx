import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useFontScale } from '@/platform/fontScale';
import { PressSurface } from '@/presentation/PressSurface';
import { layout, radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { TeacherAvatar } from '@/screenkit/avatars/TeacherAvatar';
import { HeaderButton } from '@/screenkit/headers/HeaderButton';
import { HeaderFill, HeaderFillContext } from '@/screenkit/headers/HeaderFill';
import {
  TAB_HEADER_PADDING_BOTTOM,
  TAB_HEADER_PADDING_TOP,
  tabHeaderRowHeight,
} from '@/screenkit/headers/headerMetrics';
import { useHeaderScroll } from '@/screenkit/page/screenContexts';

type HomeHeaderProps = {
  /** The teacher's full name. */
  name: string;
  avatarUri: string | null;
  /** How many entries of the inbox are new. */
  unread: number;
  onProfile: () => void;
  onSearch: () => void;
  onNotifications: () => void;
};

/** The teacher's photo, search and the bell. Clear until content scrolls under it. */
export function HomeHeader({
  name,
  avatarUri,
  unread,
  onProfile,
  onSearch,
  onNotifications,
}: HomeHeaderProps) {
  const { text, format } = usePresentation();
  const { top } = useSafeAreaInsets();
  const minHeight = tabHeaderRowHeight(useFontScale());
  const scrolled = useHeaderScroll();
  return (
    <HeaderFillContext value={scrolled}>
      <View style={[styles.header, { paddingTop: top + TAB_HEADER_PADDING_TOP }]}>
        <HeaderFill fill={scrolled} />
        <View style={[styles.row, { minHeight }]}>
          <PressSurface
            role="button"
            aria-label={text('Open Profile')}
            onPress={onProfile}
            radius={radius.pill}
            containerStyle={styles.profile}
          >
            <TeacherAvatar name={name} uri={avatarUri} size={layout.touchTarget} />
          </PressSurface>
          <HeaderButton icon="search" label="Search Your Workspace" onPress={onSearch} />
          <HeaderButton
            icon={unread > 0 ? 'notification-unread' : 'notification'}
            label={unread > 0 ? format('Notifications, {0} unread', [unread]) : 'Notifications'}
            onPress={onNotifications}
          />
        </View>
      </View>
    </HeaderFillContext>
  );
}

const styles = StyleSheet.create({
  header: { paddingHorizontal: space[5], paddingBottom: TAB_HEADER_PADDING_BOTTOM },
  row: { flexDirection: 'row', alignItems: 'center', gap: space[3] },
  profile: { marginRight: 'auto' },
});
