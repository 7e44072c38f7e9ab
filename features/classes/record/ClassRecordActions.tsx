import { Image, type ImageSource } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import { useFontScale } from '@/platform/fontScale';
import { Icon } from '@/presentation/Icon';
import { PressSurface } from '@/presentation/PressSurface';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { RoundActions } from '@/screenkit/actions/RoundActions';

const TAKE_ATTENDANCE: ImageSource = require('@/assets/icons/take-attendance-solid.png');
const NEW_ASSESSMENT: ImageSource = require('@/assets/icons/new-assessment-solid.png');

type ClassRecordActionsProps = {
  onAttendance: () => void;
  onAssessment: () => void;
  hasStudents: boolean;
};

/** The round button of a class page, with what can be recorded for the class. */
export function ClassRecordActions(props: ClassRecordActionsProps) {
  const { onAttendance, onAssessment, hasStudents } = props;
  return (
    <RoundActions
      icon="add"
      label="Record for this class"
      hint="Opens attendance and assessment actions"
      title="Record for This Class"
    >
      {(choose) => (
        <>
          <View style={styles.tiles}>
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
          </View>
          {!hasStudents && <EnrolmentNotice />}
        </>
      )}
    </RoundActions>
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
  muted: { color: color.textSecondary },
  picture: { width: 40, height: 40 },
  notice: { flexDirection: 'row', alignItems: 'center', gap: space[2] },
  grow: { flex: 1 },
});
