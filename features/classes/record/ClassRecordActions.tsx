import { Image, type ImageSource } from 'expo-image';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useFontScale } from '@/platform/fontScale';
import { useOpenKeyboardHeight } from '@/platform/keyboard';
import { useWindowSize } from '@/platform/window';
import { Icon } from '@/presentation/Icon';
import { PressSurface } from '@/presentation/PressSurface';
import { SeenFirst } from '@/presentation/SeenFirst';
import { Sheet } from '@/presentation/sheet/Sheet';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, shadow, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { SettledView } from '@/screenkit/page/SettledPage';

const TAKE_ATTENDANCE: ImageSource = require('@/assets/icons/take-attendance-solid.png');
const NEW_ASSESSMENT: ImageSource = require('@/assets/icons/new-assessment-solid.png');

const MOST_OF_WINDOW = 0.6;
const BUTTON_SIZE = 64;

type ClassRecordActionsProps = {
  onAttendance: () => void;
  onAssessment: () => void;
  hasStudents: boolean;
};

/** The round button of a class page, with what can be recorded for the class. */
export function ClassRecordActions(props: ClassRecordActionsProps) {
  const { onAttendance, onAssessment, hasStudents } = props;
  const { text } = usePresentation();
  const { height } = useWindowSize();
  const { bottom } = useSafeAreaInsets();
  const isTyping = useOpenKeyboardHeight() > 0;
  const [isOpen, setOpen] = useState(false);
  if (isTyping && isOpen) setOpen(false);

  const choose = (action: () => void) => () => {
    setOpen(false);
    action();
  };
  return (
    <>
      {!isTyping && (
        <SettledView style={[styles.place, { bottom: bottom + space[4] }]}>
          <PressSurface
            role="button"
            aria-label={text('Record for this class')}
            accessibilityHint={text('Opens attendance and assessment actions')}
            aria-expanded={isOpen}
            radius={BUTTON_SIZE / 2}
            onPress={() => setOpen(true)}
            containerStyle={styles.raised}
            faceStyle={styles.button}
          >
            <Icon name="add" size={32} color={color.textInverse} />
          </PressSurface>
        </SettledView>
      )}
      <Sheet visible={isOpen} title="Record for This Class" onDismiss={() => setOpen(false)}>
        <ScrollView
          style={{ maxHeight: height * MOST_OF_WINDOW }}
          contentContainerStyle={styles.sheet}
        >
          <SeenFirst shown={isOpen} style={styles.tiles}>
            <ActionTile
              picture={TAKE_ATTENDANCE}
              label="Take Attendance"
              disabled={!hasStudents}
              onPress={choose(onAttendance)}
            />
            <ActionTile
              picture={NEW_ASSESSMENT}
              label="New Assessment"
              onPress={choose(onAssessment)}
            />
          </SeenFirst>
          {!hasStudents && <EnrolmentNotice />}
        </ScrollView>
      </Sheet>
    </>
  );
}

type ActionTileProps = {
  picture: ImageSource;
  label: string;
  disabled?: boolean;
  onPress: () => void;
};

function ActionTile({ picture, label, disabled = false, onPress }: ActionTileProps) {
  const { paint, text, tint } = usePresentation();
  const isLargeType = useFontScale() > 1.4;
  return (
    <PressSurface
      role="button"
      aria-label={
        disabled ? `${text(label)}. ${text('Add students to this class first.')}` : text(label)
      }
      aria-disabled={disabled}
      disabled={disabled}
      radius={radius.xl}
      onPress={onPress}
      containerStyle={isLargeType ? styles.wide : styles.half}
      faceStyle={[styles.tile, disabled && styles.off]}
    >
      <Image
        source={picture}
        tintColor={tint(disabled ? color.textTertiary : color.primary)}
        style={styles.picture}
      />
      <Text style={paint([homeType.rowTitle, styles.label, disabled && styles.muted])}>
        {text(label)}
      </Text>
    </PressSurface>
  );
}

function EnrolmentNotice() {
  const { paint, text } = usePresentation();
  return (
    <View style={styles.notice}>
      <Icon name="roster" size="sm" color={color.textSecondary} />
      <Text style={paint([homeType.body, styles.grow])}>
        {text('Attendance is available once students are enrolled.')}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', right: space[5] },
  raised: { boxShadow: shadow.raised },
  button: {
    width: BUTTON_SIZE,
    height: BUTTON_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.secondary,
  },
  sheet: { gap: space[4], paddingHorizontal: space[5], paddingBottom: space[5] },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: space[3] },
  half: { flexGrow: 1, flexBasis: '45%' },
  wide: { flexBasis: '100%' },
  tile: {
    alignItems: 'center',
    gap: space[3],
    paddingHorizontal: space[3],
    paddingVertical: space[5],
    backgroundColor: color.primarySubtle,
  },
  off: { backgroundColor: color.surfaceSunken },
  label: { textAlign: 'center' },
  muted: { color: color.textTertiary },
  picture: { width: 40, height: 40 },
  notice: { flexDirection: 'row', alignItems: 'center', gap: space[2] },
  grow: { flex: 1 },
});
