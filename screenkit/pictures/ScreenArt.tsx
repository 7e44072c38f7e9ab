/*
 * Shows one of a fixed set of illustrations in a square box, by default 96 points wide. The name
 * picks the image from a table, and the type of the names comes from the same table, so an unknown
 * name doesn't compile. The image fits inside the box without being cropped, and both are kept
 * from the screen reader.
 */
import { Image } from 'expo-image';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

/**
 * Metro bundles what a require names literally, so a path can't be put together from the name at
 * run time: each picture needs its own line.
 */
export const SCREEN_ART = {
  'home-workspace': require('@/assets/illustrations/screen-art/home-workspace.webp'),
  'my-classes': require('@/assets/illustrations/screen-art/my-classes.webp'),
  attendance: require('@/assets/illustrations/screen-art/attendance.webp'),
  gradebook: require('@/assets/illustrations/screen-art/gradebook.webp'),
  'student-roster': require('@/assets/illustrations/screen-art/student-roster.webp'),
  activities: require('@/assets/illustrations/screen-art/activities.webp'),
  'class-schedule': require('@/assets/illustrations/screen-art/class-schedule.webp'),
  reports: require('@/assets/illustrations/screen-art/reports.webp'),
  'at-risk-review': require('@/assets/illustrations/screen-art/at-risk-review.webp'),
  messages: require('@/assets/illustrations/screen-art/messages.webp'),
  sync: require('@/assets/illustrations/screen-art/sync.webp'),
  'school-workspace': require('@/assets/illustrations/screen-art/school-workspace.webp'),
  profile: require('@/assets/illustrations/screen-art/profile.webp'),
  'settings-security': require('@/assets/illustrations/screen-art/settings-security.webp'),
  'search-empty': require('@/assets/illustrations/screen-art/search-empty.webp'),
  'offline-records': require('@/assets/illustrations/screen-art/offline-records.webp'),
} as const;

export type ScreenArtName = keyof typeof SCREEN_ART;

type ScreenArtProps = { name: ScreenArtName; size?: number; style?: StyleProp<ViewStyle> };

/** The illustration of a screen, as decoration beside its texts. */
export function ScreenArt({ name, size = 96, style }: ScreenArtProps) {
  // The caller's style comes last and can override the size.
  return (
    <View aria-hidden style={[styles.box, { width: size, height: size }, style]}>
      <Image
        source={SCREEN_ART[name]}
        contentFit="contain"
        transition={0}
        accessibilityLabel=""
        style={styles.image}
      />
    </View>
  );
}

/**
 * Without pointer events, a tap on the picture reaches what lies beneath it.
 */
const styles = StyleSheet.create({
  box: { pointerEvents: 'none' },
  image: { width: '100%', height: '100%' },
});
