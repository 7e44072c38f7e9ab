import type { GradeScale, TermProfile } from '@/domain/grading/gradingConfig';

export const PROFILE_LABEL: Record<TermProfile, string> = {
  ks23_academic: 'Languages, Math, Science & AP',
  ks23_epp_tle_mapeh: 'EPP / TLE & MAPEH',
  ks23_values: 'Values Education',
  ks4_core_electives: 'SHS Core & Academic Electives',
  ks4_field_creative: 'SHS Field Exposure & Creative Production',
  ks4_arts_sports_wellness: 'SHS Arts, Sports & Wellness',
  ks4_research_design: 'SHS Research, Design & Innovation',
  ks4_techpro: 'SHS TechPro Electives',
  ks4_work_immersion: 'SHS Work Immersion',
  legacy_subject: 'Existing subject weights (transition)',
};

export const SCALE_LABEL: Record<GradeScale, string> = {
  raw: 'Direct grade',
  adjusted: 'Adjusted scale',
};
