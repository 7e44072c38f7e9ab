/*
 * Checks how a subject finds its group from a stored id or its weight preset, how groups are
 * listed by grading order, and how a form field is read.
 */
import {
  SUBJECT_GROUP_IDS,
  SUBJECT_GROUPS,
  subjectGroupOf,
  subjectGroupSchema,
  subjectGroupsOf,
} from '@/domain/grading/subjectGroups';

// An empty, wrongly cased or retired group falls back to the preset; an unknown preset then leaves
// nothing. 'constructor' guards against names that objects inherit.
test.each([
  ['ks4_techpro', 'core', 'ks4_techpro'],
  [null, 'stem', 'g1_10_science_math'],
  ['', 'applied', 'g1_10_mapeh_tle'],
  ['KS4_TECHPRO', 'core', 'g1_10_languages'],
  ['retired_group', 'advanced', undefined],
  [null, 'constructor', undefined],
])('a subject with group %p and preset %s belongs to %p', (group, preset, id) => {
  expect(subjectGroupOf(group, preset)?.id).toBe(id);
});

test('groups are listed by grading order, in the order of the table', () => {
  expect(SUBJECT_GROUPS.map((group) => group.id)).toEqual(SUBJECT_GROUP_IDS);
  // The first six ids belong to the older order and the rest to the newer one, so the table must
  // keep the two blocks apart.
  expect(subjectGroupsOf('do8_2015').map((group) => group.id)).toEqual(
    SUBJECT_GROUP_IDS.slice(0, 6),
  );
  expect(subjectGroupsOf('do15_2026').map((group) => group.id)).toEqual(SUBJECT_GROUP_IDS.slice(6));
  expect(subjectGroupsOf('do99')).toEqual([]);
});

test('an empty group field means no group', () => {
  expect(subjectGroupSchema.parse('')).toBeNull();
  expect(subjectGroupSchema.parse('shs_core')).toBe('shs_core');
  expect(subjectGroupSchema.safeParse('SHS_CORE').success).toBe(false);
});
