/*
 * Holds the table of subject groups and the lookups that place a subject in one of them. The id
 * list is the source of the id type, the form schema and the type guard, while the table adds
 * order, stage, family and labels to each id. A subject's stored group is tried first, and its
 * weight preset supplies a default when that group is missing or unknown. The lookups accept
 * unknown values and answer with null, false or an empty list instead of throwing.
 */
import { z } from 'zod';
import type { WeightPreset } from '@/domain/grading/weightPresets';

/** The two national orders that define how a subject is graded. */
export type GradingOrder = 'do8_2015' | 'do15_2026';

/** Which artwork and colours a subject wears. */
export type SubjectFamily = 'academic' | 'science' | 'arts' | 'technical';

/**
 * Names the grading periods, while GRADING_ORDER_NAME names the system itself. The Record type
 * makes a grading order without an entry a type error in both.
 */
export const GRADING_ORDER_LABEL: Record<GradingOrder, string> = {
  do8_2015: 'Quarters',
  do15_2026: 'Terms',
};

export const GRADING_ORDER_NAME: Record<GradingOrder, string> = {
  do8_2015: 'Quarter system',
  do15_2026: 'Term system',
};

/**
 * The sequence matters: the tests expect SUBJECT_GROUPS to follow it, with the do8_2015 ids first.
 * An id that is renamed or removed here is no longer recognised in stored subjects, which then
 * fall back to their preset's group.
 */
export const SUBJECT_GROUP_IDS = [
  'g1_10_languages',
  'g1_10_science_math',
  'g1_10_mapeh_tle',
  'shs_core',
  'shs_academic',
  'shs_tvl_sports_arts',
  'ks23_academic',
  'ks23_epp_tle_mapeh',
  'ks4_core_electives',
  'ks4_field_creative',
  'ks4_arts_sports_wellness',
  'ks4_research_design',
  'ks4_techpro',
  'ks4_work_immersion',
] as const;

export type SubjectGroupId = (typeof SUBJECT_GROUP_IDS)[number];

/**
 * The order field decides which list of subjectGroupsOf a group appears in. The stage is plain
 * text, and several groups share the same one.
 */
export type SubjectGroup = {
  id: SubjectGroupId;
  order: GradingOrder;
  stage: string;
  family: SubjectFamily;
  label: string;
  /**
   * Spells out what label shortens; where there is nothing to shorten, as for the core subjects,
   * the two are equal.
   */
  fullLabel: string;
};

/**
 * Each id needs exactly one entry. The compiler does not check this: a missing entry makes
 * subjectGroupInfo return null, and of two entries with the same id only the first would be found.
 */
export const SUBJECT_GROUPS: readonly SubjectGroup[] = [
  {
    id: 'g1_10_languages',
    order: 'do8_2015',
    stage: 'Grades 1–10',
    family: 'academic',
    label: 'Languages, AP & EsP',
    fullLabel: 'Languages, Araling Panlipunan (AP) and Edukasyon sa Pagpapakatao (EsP)',
  },
  {
    id: 'g1_10_science_math',
    order: 'do8_2015',
    stage: 'Grades 1–10',
    family: 'science',
    label: 'Science & Math',
    fullLabel: 'Science and Mathematics',
  },
  {
    id: 'g1_10_mapeh_tle',
    order: 'do8_2015',
    stage: 'Grades 1–10',
    family: 'arts',
    label: 'MAPEH & EPP/TLE',
    fullLabel: 'MAPEH and EPP / TLE',
  },
  {
    id: 'shs_core',
    order: 'do8_2015',
    stage: 'Senior High School',
    family: 'academic',
    label: 'Core Subjects',
    fullLabel: 'Core Subjects',
  },
  {
    id: 'shs_academic',
    order: 'do8_2015',
    stage: 'Senior High School',
    family: 'science',
    label: 'Academic Track',
    fullLabel: 'Academic Track',
  },
  {
    id: 'shs_tvl_sports_arts',
    order: 'do8_2015',
    stage: 'Senior High School',
    family: 'technical',
    label: 'TVL / Sports / Arts & Design',
    fullLabel: 'Technical-Vocational and Livelihood (TVL) / Sports / Arts and Design Track',
  },
  {
    id: 'ks23_academic',
    order: 'do15_2026',
    stage: 'Grades 4–10',
    family: 'academic',
    label: 'English, Filipino, Math, Science, AP & GMRC/VE',
    fullLabel:
      'English, Filipino, Mathematics, Science, Araling Panlipunan (AP), Good Manners and Right Conduct (GMRC) / Values Education (VE)',
  },
  {
    id: 'ks23_epp_tle_mapeh',
    order: 'do15_2026',
    stage: 'Grades 4–10',
    family: 'arts',
    label: 'EPP / TLE & MAPEH',
    fullLabel:
      'Edukasyong Pantahanan at Pangkabuhayan (EPP) / Technology and Livelihood Education (TLE), and Music, Arts, Physical Education, and Health (MAPEH)',
  },
  {
    id: 'ks4_core_electives',
    order: 'do15_2026',
    stage: 'Senior High School',
    family: 'academic',
    label: 'Core & Academic Electives',
    fullLabel: 'SHS Core Subjects, Other SHS Academic Electives',
  },
  {
    id: 'ks4_field_creative',
    order: 'do15_2026',
    stage: 'Senior High School',
    family: 'arts',
    label: 'Field Exposure & Creative Production',
    fullLabel: 'SHS Field Exposure, Arts Apprenticeship, Creative Production and Innovation',
  },
  {
    id: 'ks4_arts_sports_wellness',
    order: 'do15_2026',
    stage: 'Senior High School',
    family: 'arts',
    label: 'Arts, Sports & Wellness',
    fullLabel: 'SHS Arts, Sports, and Health and Wellness Electives',
  },
  {
    id: 'ks4_research_design',
    order: 'do15_2026',
    stage: 'Senior High School',
    family: 'science',
    label: 'Research, Design & Innovation',
    fullLabel: 'SHS Research Electives and Design and Innovation',
  },
  {
    id: 'ks4_techpro',
    order: 'do15_2026',
    stage: 'Senior High School',
    family: 'technical',
    label: 'TechPro Electives',
    fullLabel: 'SHS TechPro Electives',
  },
  {
    id: 'ks4_work_immersion',
    order: 'do15_2026',
    stage: 'Senior High School',
    family: 'technical',
    label: 'Work Immersion',
    fullLabel: 'SHS Work Immersion',
  },
];

/** The group of a subject that stores none, by its weight preset. */
export const PRESET_SUBJECT_GROUP: Record<WeightPreset, SubjectGroupId> = {
  core: 'g1_10_languages',
  stem: 'g1_10_science_math',
  applied: 'g1_10_mapeh_tle',
};

/**
 * A Map finds only its own keys, so a preset of 'constructor' gives undefined, where indexing a
 * plain object would return an inherited function. The unknown key type lets unchecked values be
 * looked up without a cast.
 */
const DEFAULT_GROUPS = new Map<unknown, SubjectGroupId>(Object.entries(PRESET_SUBJECT_GROUP));

/** A form field: an id, or the empty text for no group. */
export const subjectGroupSchema = z
  .enum([...SUBJECT_GROUP_IDS, ''])
  .transform((id) => (id === '' ? null : id));

/**
 * The match is exact, so 'KS4_TECHPRO', the empty text and null are all refused.
 */
export function isSubjectGroup(value: unknown): value is SubjectGroupId {
  return SUBJECT_GROUP_IDS.some((id) => id === value);
}

export function subjectGroupInfo(id: unknown): SubjectGroup | null {
  return SUBJECT_GROUPS.find((group) => group.id === id) ?? null;
}

/** The group of a subject: the stored one when it is known, else its preset's. */
export function subjectGroupOf(group: unknown, preset: WeightPreset): SubjectGroup;
/**
 * An unchecked preset may match nothing, hence the null here. The overload above promises a group
 * for a valid preset, which holds only while PRESET_SUBJECT_GROUP points at ids that are in the
 * table.
 */
export function subjectGroupOf(group: unknown, preset: unknown): SubjectGroup | null;
export function subjectGroupOf(group: unknown, preset: unknown): SubjectGroup | null {
  // 'retired_group' with 'stem' misses the table and ends at g1_10_science_math. With 'advanced'
  // the map gives undefined, which matches no id, so the result is null.
  return subjectGroupInfo(group) ?? subjectGroupInfo(DEFAULT_GROUPS.get(preset));
}

/**
 * Returns a new array in table order, empty for an unknown order, but its elements are the table's
 * own objects.
 */
export function subjectGroupsOf(order: unknown): SubjectGroup[] {
  return SUBJECT_GROUPS.filter((group) => group.order === order);
}
