import {
  type SubjectGroup,
  type SubjectGroupId,
  subjectGroupInfo,
} from '@/domain/grading/subjectGroups';
import { subjectTheme } from '../tokens/colours';

export const SUBJECT_ART: Record<SubjectGroupId, number> = {
  g1_10_languages: require('@/assets/illustrations/subjects/g1_10_languages.webp'),
  g1_10_science_math: require('@/assets/illustrations/subjects/g1_10_science_math.webp'),
  g1_10_mapeh_tle: require('@/assets/illustrations/subjects/g1_10_mapeh_tle.webp'),
  shs_core: require('@/assets/illustrations/subjects/shs_core.webp'),
  shs_academic: require('@/assets/illustrations/subjects/shs_academic.webp'),
  shs_tvl_sports_arts: require('@/assets/illustrations/subjects/shs_tvl_sports_arts.webp'),
  ks23_academic: require('@/assets/illustrations/subjects/ks23_academic.webp'),
  ks23_epp_tle_mapeh: require('@/assets/illustrations/subjects/ks23_epp_tle_mapeh.webp'),
  ks4_core_electives: require('@/assets/illustrations/subjects/ks4_core_electives.webp'),
  ks4_field_creative: require('@/assets/illustrations/subjects/ks4_field_creative.webp'),
  ks4_arts_sports_wellness: require('@/assets/illustrations/subjects/ks4_arts_sports_wellness.webp'),
  ks4_research_design: require('@/assets/illustrations/subjects/ks4_research_design.webp'),
  ks4_techpro: require('@/assets/illustrations/subjects/ks4_techpro.webp'),
  ks4_work_immersion: require('@/assets/illustrations/subjects/ks4_work_immersion.webp'),
};

type SubjectLook = {
  info: SubjectGroup;
  /** Light colours: draw them through the presentation hook. */
  theme: (typeof subjectTheme.light)[SubjectGroup['family']];
  art: number;
};

export function subjectLook(group: SubjectGroupId): SubjectLook {
  const info = subjectGroupInfo(group);
  if (!info) throw new RangeError(`No such subject group: ${group}`);
  return { info, theme: subjectTheme.light[info.family], art: SUBJECT_ART[group] };
}
