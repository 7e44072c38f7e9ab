import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { FittingText } from '@/platform/views/fittingText';
import {
  GRID_PANEL_INSET,
  GRID_PANEL_RADIUS,
  GridCount,
  GridFooter,
} from '@/presentation/cardParts';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { TintedAvatar } from '@/screenkit/avatars/TintedAvatar';
import { type StudentFormProps, StudentSurface } from './StudentSurface';
import { lrnStyle, useLrnText } from './studentParts';
import { chosenSection, sectionLine } from './studentTexts';

/** A learner as a tile of half the width. */
export const StudentTile = memo(function StudentTile(props: StudentFormProps) {
  const { student, classId } = props;
  const { paint, format } = usePresentation();
  const lrn = useLrnText(student.lrn);
  const { sections, classes, openFlags, critical } = student;
  const section =
    chosenSection(student, classId) ?? (sections.length === 1 ? sections[0]?.label : undefined);
  return (
    <View style={styles.cell}>
      <StudentSurface {...props} fill faceStyle={styles.face}>
        <View style={paint(styles.panel)}>
          <TintedAvatar studentId={student.id} name={student.displayName} size={64} />
        </View>
        <View style={styles.texts}>
          <NamePart name={student.givenName} />
          <NamePart name={student.familyName} />
          {/* One line would leave many a section only its grade level. */}
          <Text numberOfLines={2} style={paint(homeType.meta)}>
            {section ? sectionLine(section) : format('{0} sections', [sections.length])}
          </Text>
          {/* A part of the number would say nothing. */}
          <FittingText leastScale={0.55} style={paint(lrnStyle)}>
            {lrn}
          </FittingText>
        </View>
        <GridFooter>
          <GridCount
            icon="classes"
            label={format(classes.length === 1 ? '{0} class' : '{0} classes', [classes.length])}
          />
          {openFlags > 0 && (
            <GridCount
              icon="at-risk"
              tone={critical ? 'danger' : 'warning'}
              label={format(openFlags === 1 ? '{0} flag' : '{0} flags', [openFlags])}
            />
          )}
        </GridFooter>
      </StudentSurface>
    </View>
  );
});

/** A name of several words may take two lines. A single one has nowhere to break, and shrinks. */
function NamePart({ name }: { name: string }) {
  const { paint } = usePresentation();
  return /[\s-]/.test(name) ? (
    <Text numberOfLines={2} style={paint(homeType.rowTitle)}>
      {name}
    </Text>
  ) : (
    <FittingText leastScale={0.8} style={paint(homeType.rowTitle)}>
      {name}
    </FittingText>
  );
}

/** Keeps a last tile without a neighbour at half the width. */
export const StudentTileSpacer = () => <View style={[styles.cell, styles.untouchable]} />;

const styles = StyleSheet.create({
  cell: { flex: 1, minWidth: 0 },
  untouchable: { pointerEvents: 'none' },
  face: { backgroundColor: color.surfaceCard },
  panel: {
    alignItems: 'center',
    justifyContent: 'center',
    height: 96,
    margin: GRID_PANEL_INSET,
    borderRadius: GRID_PANEL_RADIUS,
    backgroundColor: color.surfaceSunken,
  },
  texts: {
    flexGrow: 1,
    gap: space[0.5],
    paddingHorizontal: space[3],
    paddingTop: space[1],
    paddingBottom: space[3],
  },
});
