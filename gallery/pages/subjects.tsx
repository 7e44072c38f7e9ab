/*
 * Draws the subject groups' artwork as small thumbnails, as two wide panels and as a grid of
 * tiles. Thumbnails and tiles map over the full list of group ids, so a new group shows up in
 * both, while the panels name their two groups directly. The page holds no state.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { SUBJECT_GROUP_IDS } from '@/domain/grading/subjectGroups';
import { SubjectChip, SubjectCodeChip } from '@/presentation/subjects/SubjectChip';
import { SubjectSurface } from '@/presentation/subjects/SubjectSurface';
import { SubjectThumb } from '@/presentation/subjects/SubjectThumb';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

/** The artwork of the subject groups. */
export default function Subjects() {
  const { paint } = usePresentation();
  // The `as const` on the panels' pair keeps the ids as literal types; without it they would widen
  // to string and no longer identify particular groups.
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <View style={styles.row}>
        {SUBJECT_GROUP_IDS.map((group) => (
          <SubjectThumb key={group} group={group} size={40} />
        ))}
      </View>
      {(['g1_10_science_math', 'ks4_techpro'] as const).map((group) => (
        <SubjectSurface key={group} group={group} artSize={80} elevated style={styles.panel}>
          <Text style={paint([homeType.className, styles.name])}>Grade 7 Rose</Text>
          <SubjectChip group={group} />
        </SubjectSurface>
      ))}
      <View style={styles.row}>
        {SUBJECT_GROUP_IDS.map((group) => (
          <SubjectSurface
            key={group}
            group={group}
            artSize={72}
            centered
            artTop={space[6]}
            radius={radius.lg}
            style={styles.tile}
          >
            <SubjectCodeChip group={group} code="MATH 7" />
          </SubjectSurface>
        ))}
      </View>
    </ScrollView>
  );
}

/**
 * The class name's style carries a colour token and goes through `paint`, while the layout styles
 * are used as they are. Tiles have a fixed size, so the wrapping row decides how many fit on a
 * line.
 */
const styles = StyleSheet.create({
  page: { gap: space[4], padding: space[5] },
  name: { color: color.textPrimary },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: space[2] },
  panel: { gap: space[2], padding: space[4] },
  tile: { width: 156, height: 120, padding: space[2] },
});
