import { memo, type Ref, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useTeacherIdentity } from '@/backend/session/teacherIdentity';
import { InertView } from '@/platform/views/inertView';
import { hairline } from '@/presentation/cardParts';
import { Icon } from '@/presentation/Icon';
import { MENU_ROW_RADIUS } from '@/presentation/swipeGeometry';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { layout, radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { useSeen } from '@/presentation/useSeen';
import { useActiveWorkspaceState } from '@/records/workspaces/useWorkspaces';
import { TeacherAvatar } from '@/screenkit/avatars/TeacherAvatar';
import { outOfReach } from '../navigation/outOfReach';
import { WorkspaceSheet } from '../workspaces/WorkspaceSheet';
import { type MenuItem, type NavTab, TABS, useMenuItems } from './destinations';
import { MenuHighlight, MenuRow } from './MenuRow';
import { NavIcon } from './NavIcon';
import type { Chrome } from './useChrome';
import { type MenuSelection, useMenuSelection } from './useMenuSelection';

type NavPanelProps = {
  chrome: Chrome;
  activeTab: NavTab['id'] | null;
  /** The room for it. In a low window its rows scroll. */
  maxHeight: number;
  /** False while a page covers the dock. */
  visible: boolean;
};

/** The menu that the dock grows into: the workspace, and everywhere that a teacher can go. */
export function NavPanel({ chrome, activeTab, maxHeight, visible }: NavPanelProps) {
  const { paint } = usePresentation();
  const {
    drawerOpen,
    drawerMounted,
    contentMix,
    panelGesture,
    panelHeight,
    measurePanel,
    closeAll,
    go,
    firstRow,
  } = chrome;
  const [showsWorkspaces, setShowsWorkspaces] = useState(false);
  // The way back leads to the tab alone.
  if (showsWorkspaces && !visible) setShowsWorkspaces(false);
  const menuItems = useMenuItems();
  const active = TABS.find(({ id }) => id === activeTab);
  const rows = useMenuSelection(active?.href ?? null, drawerOpen);
  const workspace = useMenuSelection(null, drawerOpen);
  const isSeen = useSeen(drawerOpen);
  const fading = useAnimatedStyle(() => ({ opacity: contentMix.get() }));
  // Layout rounds to the screen's pixels.
  const scrolls = panelHeight > maxHeight - 1;

  return (
    <>
      <GestureDetector gesture={scrolls ? panelGesture.enabled(false) : panelGesture}>
        <Animated.View
          onAccessibilityEscape={closeAll}
          style={[
            styles.panel,
            { height: panelHeight || undefined, pointerEvents: drawerOpen ? 'auto' : 'none' },
            fading,
            !drawerMounted && outOfReach,
          ]}
        >
          <ScrollView
            scrollEnabled={scrolls}
            bounces={false}
            overScrollMode="never"
            showsVerticalScrollIndicator={false}
            style={[styles.scroller, { maxHeight }]}
            onLayout={({ nativeEvent }) => measurePanel(nativeEvent.layout.height)}
          >
            <InertView inert={!drawerOpen} style={[styles.body, !isSeen && styles.untouchable]}>
              <MenuHighlight selection={rows} />
              <MenuHighlight selection={workspace} />
              <WorkspaceRow
                selection={workspace}
                targetRef={firstRow}
                onPress={() => {
                  closeAll();
                  setShowsWorkspaces(true);
                }}
              />
              <View style={paint(styles.divider)} />
              {[...TABS, ...menuItems].map((item) => (
                <DestinationRow
                  key={item.label}
                  item={item}
                  selection={rows}
                  active={item === active}
                  onGo={go}
                />
              ))}
            </InertView>
          </ScrollView>
        </Animated.View>
      </GestureDetector>
      <WorkspaceSheet visible={showsWorkspaces} onDismiss={() => setShowsWorkspaces(false)} />
    </>
  );
}

type WorkspaceRowProps = {
  selection: MenuSelection;
  targetRef: Ref<View>;
  onPress: () => void;
};

function WorkspaceRow({ selection, targetRef, onPress }: WorkspaceRowProps) {
  const { paint, text, format } = usePresentation();
  const { workspace, loading } = useActiveWorkspaceState();
  const { name, email, uri } = useTeacherIdentity();
  const title = workspace
    ? workspace.isPersonal
      ? name
      : workspace.name
    : loading
      ? 'Loading workspace…'
      : 'Choose Workspace';

  return (
    <MenuRow
      selection={selection}
      id="workspace"
      radius={AVATAR / 2 + space[3]}
      label={format('{0}{1}. Switch Workspace', [title, email ? `, ${email}` : ''])}
      hint={text('Choose which workspace you are teaching in')}
      targetRef={targetRef}
      onPress={onPress}
    >
      <View style={styles.workspace}>
        <TeacherAvatar name={name} uri={uri} size={AVATAR} />
        <View style={styles.grow}>
          <Text numberOfLines={1} style={paint(styles.workspaceName)}>
            {title}
          </Text>
          {email && (
            <Text numberOfLines={1} style={paint(styles.email)}>
              {email}
            </Text>
          )}
        </View>
        <Icon name="expand" size="sm" color={color.textPrimary} />
      </View>
    </MenuRow>
  );
}

type DestinationRowProps = {
  item: MenuItem;
  selection: MenuSelection;
  active: boolean;
  onGo: Chrome['go'];
};

/** Remembered, since each change of tabs concerns only two of the nine. */
const DestinationRow = memo(function DestinationRow({
  item,
  selection,
  active,
  onGo,
}: DestinationRowProps) {
  const { paint, text } = usePresentation();
  const { icon, glyph, href, badge } = item;
  const label = text(item.label);
  return (
    <MenuRow
      selection={selection}
      id={String(href)}
      radius={MENU_ROW_RADIUS}
      selected={active}
      label={badge ? `${label}, ${badge}` : label}
      onPress={() => {
        selection.select(String(href));
        onGo(href);
      }}
    >
      <View style={styles.destination}>
        {glyph ? (
          <NavIcon name={glyph} active={active} />
        ) : (
          <Icon name={icon} size="lg" color={color.textPrimary} />
        )}
        <Text style={[paint(homeType.control), styles.grow]}>{label}</Text>
        {badge && (
          <View style={styles.badge}>
            <View style={paint(styles.dot)} />
          </View>
        )}
        <Icon name="forward" size="sm" color={color.textPrimary} />
      </View>
    </MenuRow>
  );
});

const AVATAR = space[10];
const ROW_GAP = space[1];

const styles = StyleSheet.create({
  panel: { position: 'absolute', top: 0, left: 0, right: 0 },
  scroller: { flexGrow: 0, flexShrink: 0 },
  body: { gap: ROW_GAP, padding: space[3] },
  untouchable: { pointerEvents: 'none' },
  divider: { ...hairline, marginVertical: space[3] - ROW_GAP },
  grow: { flex: 1 },
  workspace: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[3],
    minHeight: space[16],
    paddingHorizontal: space[3],
  },
  workspaceName: { ...typeface('displayMedium', 'base', 'display'), color: color.textPrimary },
  email: { ...typeface('sansRegular', 'sm', 'snug'), color: color.textSecondary },
  destination: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[3],
    minHeight: layout.touchTarget,
    paddingHorizontal: space[3],
  },
  badge: { alignItems: 'center', justifyContent: 'center', width: space[6], minHeight: space[6] },
  dot: {
    width: space[1.5],
    height: space[1.5],
    borderRadius: radius.pill,
    backgroundColor: color.textSecondary,
  },
});
