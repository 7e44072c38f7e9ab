import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { cardShadow, rowCard, rowTexts } from '@/presentation/cardParts';
import { Icon, type IconName } from '@/presentation/Icon';
import { PressSurface, ROW_PRESS_DELAY } from '@/presentation/PressSurface';
import { SubjectThumb } from '@/presentation/subjects/SubjectThumb';
import { homeType } from '@/presentation/textStyles';
import { color, tones } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { unbroken } from '@/presentation/unbroken';
import { usePresentation } from '@/presentation/usePresentation';
import { displayLrn, useLrnVisibility } from '@/records/preferences/lrnVisibilityStore';
import { COMPONENT_ICONS, COMPONENT_TONES } from '@/screenkit/academics/componentLook';
import { TintedAvatar } from '@/screenkit/avatars/TintedAvatar';
import type { SearchRecord } from './readSearchRecords';
import type { SearchGroup } from './searchRules';

type SearchResultProps = { record: SearchRecord; onOpen: (record: SearchRecord) => void };

const OPENS: Record<SearchGroup, string> = {
  Students: 'student record',
  Classes: 'class',
  Assessments: 'assessment',
  'At-Risk Flags': 'student record',
};

const PICTURE_SIZE = 44;

/** Something found. Its texts are the teacher's own, and none of them is translated. */
export const SearchResult = memo(function SearchResult({ record, onOpen }: SearchResultProps) {
  const { paint, format } = usePresentation();
  const isLrnHidden = useLrnVisibility((state) => state.hidden);
  const { title, subtitle, lrn } = record;
  const detail = lrn && isLrnHidden ? `LRN ${displayLrn(lrn, true)}` : record.detail;
  return (
    <PressSurface
      role="button"
      aria-label={[title, subtitle, detail].filter(Boolean).join('. ')}
      accessibilityHint={format('Open {0}', [OPENS[record.group]])}
      radius={radius.xl}
      pressDelay={ROW_PRESS_DELAY}
      onPress={() => onOpen(record)}
      containerStyle={cardShadow}
      faceStyle={styles.face}
    >
      <Picture record={record} />
      <View style={rowTexts}>
        <Text style={paint(homeType.rowTitle)}>{title}</Text>
        {subtitle !== '' && <Text style={paint(homeType.meta)}>{subtitle}</Text>}
        {detail ? <Text style={paint(homeType.meta)}>{unbroken(detail)}</Text> : null}
      </View>
      <Icon name="forward" size="sm" color={color.textTertiary} />
    </PressSurface>
  );
});

function Picture({ record }: { record: SearchRecord }) {
  const { group, title, studentId, subjectGroup, assessmentComponent: component } = record;
  if (group === 'Students') {
    return <TintedAvatar studentId={studentId} name={title} size={PICTURE_SIZE} />;
  }
  if (subjectGroup) return <SubjectThumb group={subjectGroup} size={PICTURE_SIZE} />;
  if (group === 'At-Risk Flags') {
    return <Tile icon="at-risk" {...tones.warning} />;
  }
  if (component) return <Tile icon={COMPONENT_ICONS[component]} {...COMPONENT_TONES[component]} />;
  return <Tile icon="assessment" {...tones.success} />;
}

function Tile({ icon, bg, text }: { icon: IconName; bg: string; text: string }) {
  const { tint } = usePresentation();
  return (
    <View aria-hidden style={[styles.tile, { backgroundColor: tint(bg, 'background') }]}>
      <Icon name={icon} color={text} />
    </View>
  );
}

const styles = StyleSheet.create({
  face: { ...rowCard, padding: space[3] },
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    width: PICTURE_SIZE,
    height: PICTURE_SIZE,
    borderRadius: radius.lg,
  },
});
