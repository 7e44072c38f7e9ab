import { makeStoredGrader } from '@/domain/grading/classGrade';
import { extremes } from '@/domain/grading/extremes';
import { GRADE_COMPONENTS, type GradeComponent } from '@/domain/grading/gradeComponents';
import type { GradingConfig } from '@/domain/grading/gradingConfig';
import { mean } from '@/domain/grading/mean';
import { neededWork } from '@/domain/grading/neededWork';
import { isPassing } from '@/domain/grading/passingGrade';
import { requireClassAccess } from '../access/accessRules';
import { type CurrentLearner, readCurrentLearners } from '../classes/currentLearners';
import { compareTexts } from '../compareTexts';
import { database } from '../database';
import type { GradeItem } from '../models';
import { type ResolvedWeights, readClassComponentWeights, usedWeights } from './componentWeights';
import { fieldsOf } from './fieldsOf';
import type { GradeBook, GradeBookItem, GradeBookLearner } from './gradeBook';
import { readScoresByItem, type ScoresByLearner } from './readScoresByItem';
import { requirePeriod } from './requirePeriod';

export async function readGradeBook(classId: string, period: number): Promise<GradeBook> {
  const schoolClass = await requireClassAccess(classId, 'read');
  const config = schoolClass.gradingConfig;
  requirePeriod(config.gradingSystem, period);
  const resolved = await readClassComponentWeights(schoolClass);

  const [items, students] = await Promise.all([
    database.collection('grade_items').where({ classId, quarter: period, deletedAt: null }).fetch(),
    readCurrentLearners(classId),
  ]);
  const scores = await readScoresByItem(items.map(({ id }) => id));

  const bookItems = items
    .map((item) => toBookItem(item, scores.get(item.id), students))
    .sort((a, b) => compareTexts(a.name, b.name));
  const toLearner = learnerMaker(bookItems, scores, resolved, config);
  const learners = students.map(toLearner).sort((a, b) => compareTexts(a.name, b.name));
  const grades = learners.flatMap(({ quarterlyGrade }) => quarterlyGrade ?? []);
  const ofComponent = (component: GradeComponent) =>
    bookItems.filter((item) => item.component === component);

  return {
    ...config,
    weights: resolved.weights,
    missingWeights: resolved.missing,
    byComponent: {
      written_work: ofComponent('written_work'),
      performance_task: ofComponent('performance_task'),
      quarterly_assessment: ofComponent('quarterly_assessment'),
    },
    total: items.length,
    rosterSize: students.length,
    scoredEntries: bookItems.reduce((sum, { scored }) => sum + scored, 0),
    scoreTarget: items.length * students.length,
    learners,
    computedLearners: grades.length,
    classAverage: mean(grades),
    stats: {
      passing: grades.filter(isPassing).length,
      belowPassing: grades.filter((grade) => !isPassing(grade)).length,
      incomplete: learners.length - grades.length,
      ...extremes(grades),
    },
  };
}

function toBookItem(
  item: GradeItem,
  scores: ScoresByLearner = {},
  roster: readonly CurrentLearner[],
): GradeBookItem {
  const values = roster.flatMap(({ id }) => scores[id] ?? []);
  const { highest, lowest } = extremes(values);
  return {
    id: item.id,
    ...fieldsOf(item),
    scored: values.length,
    rosterSize: roster.length,
    averageScore: mean(values),
    highestScore: highest,
    lowestScore: lowest,
  };
}

/** Works out the learners of a class, whose assessments are the same for all. */
function learnerMaker(
  items: readonly GradeBookItem[],
  scores: ReadonlyMap<string, ScoresByLearner>,
  { weights, missing }: ResolvedWeights,
  config: GradingConfig,
): (learner: CurrentLearner) => GradeBookLearner {
  const assessments = items.map((item) => ({
    component: item.component,
    maxScore: item.maxScore,
    assessmentPart: item.assessmentPart,
    assessmentDomain: item.assessmentDomain,
  }));
  const itemCounts = GRADE_COMPONENTS.map(
    (component) => items.filter((item) => item.component === component).length,
  );
  const scoresOf = items.map(({ id }) => scores.get(id) ?? {});
  const gradeOf =
    missing.length > 0 ? null : makeStoredGrader(assessments, usedWeights(weights), config);

  return ({ id, name, lrn }) => {
    const entries = assessments.map((assessment, place) => ({
      ...assessment,
      score: scoresOf[place]?.[id] ?? null,
    }));
    const scored = entries.filter(({ score }) => score !== null);
    const neededFor = (components: readonly GradeComponent[]) =>
      components.flatMap((component) =>
        neededWork(component, config.gradingSystem, config.gradingProfile, scored),
      );
    const learner = {
      id,
      name,
      lrn,
      scored: scored.length,
      total: items.length,
    };
    if (!gradeOf) {
      return {
        ...learner,
        quarterlyGrade: null,
        initialGrade: null,
        components: [],
        missingComponents: missing,
        needed: neededFor(missing),
      };
    }
    const grade = gradeOf(entries);
    return {
      ...learner,
      quarterlyGrade: grade.quarterlyGrade,
      initialGrade: grade.initialGrade,
      components: GRADE_COMPONENTS.flatMap((component, place) => {
        const part = grade.components.find((each) => each.component === component);
        if (!part || part.weight <= 0) return [];
        const { weight, percentageScore, weightedScore } = part;
        const scoredItems = scored.filter((entry) => entry.component === component).length;
        const itemCount = itemCounts[place] ?? 0;
        return [{ component, weight, scoredItems, itemCount, percentageScore, weightedScore }];
      }),
      missingComponents: grade.missing,
      needed: neededFor(grade.missing),
    };
  };
}
