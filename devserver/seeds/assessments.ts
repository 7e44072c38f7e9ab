/*
 * Fills a class's gradebook up to the moment on the records' clock. The grading periods reached so
 * far are planned into one flat list of items, the list is spread over the class's meeting dates,
 * and each dated item is stored together with scores for the learners. Planning and scoring draw
 * from the same random source, so a change in the number or order of draws changes what is drawn
 * after it.
 */
import {
  type AssessmentPart,
  type ComponentBucket,
  componentBuckets,
} from '@/domain/grading/assessmentBuckets';
import { gradingWeights } from '@/domain/grading/classWeights';
import { GRADE_COMPONENTS, type GradeComponent } from '@/domain/grading/gradeComponents';
import type { GradingSystem } from '@/domain/grading/gradingConfig';
import { currentQuarter, PERIOD_COUNT } from '@/domain/grading/gradingPeriods';
import type { Records } from '../backend';
import { manilaMoment } from '../manilaDates';
import type { WireRow } from '../store/wireRows';
import { type ClassPlan, weightsOf } from './classPlans';
import type { Learner } from './learners';
import type { Random } from './random';
import { addRecord } from './recordWriter';

type PlannedItem = {
  quarter: number;
  component: GradeComponent;
  name: string;
  maxScore: number;
  bucket: ComponentBucket;
};

export type ItemCounts = Record<GradeComponent, number>;

const USUAL_COUNTS: ItemCounts = { written_work: 3, performance_task: 2, quarterly_assessment: 1 };

const WHOLE_COMPONENT: ComponentBucket = { part: null, domain: null, share: 1 };

/** The assessments of a class up to today and their scores. */
export function addAssessments(
  records: Records,
  random: Random,
  row: WireRow<'classes'>,
  plan: ClassPlan,
  learners: readonly Learner[],
  dates: readonly string[],
  counts = USUAL_COUNTS,
): void {
  // A class whose system has fewer periods than the current quarter stops at its own last period:
  // quarter 4 in a system of three periods gives 3.
  const running = Math.min(
    currentQuarter(new Date(records.clock.now())),
    PERIOD_COUNT[plan.grading.gradingSystem],
  );
  const items: PlannedItem[] = [];
  for (let period = 1; period <= running; period += 1) {
    const ofPeriod = planPeriod(random, plan, period, counts);
    // Earlier periods keep their examination; the running one keeps it only if the plan says that
    // its examinations are over.
    const isOver = period < running || plan.hasExams;
    items.push(
      ...ofPeriod.filter(({ component }) => isOver || component !== 'quarterly_assessment'),
    );
  }
  for (const [index, item] of items.entries()) {
    // With 12 items and 61 dates, the first item gets index 4 (0.9 / 12 * 60 = 4.5) and the last
    // gets 59. Without dates the index is -1, so no date is found and nothing is stored.
    const date = dates[Math.floor(((index + 0.9) / items.length) * (dates.length - 1))];
    if (date) addScoredItem(records, random, row, item, date, learners);
  }
}

function planPeriod(
  random: Random,
  { subject, grading }: ClassPlan,
  quarter: number,
  counts: ItemCounts,
): PlannedItem[] {
  const weights = gradingWeights(grading, weightsOf(subject));
  // Period plans wrap round, so a subject with three of them uses the first again in quarter 4.
  const plan = subject.periods[(quarter - 1) % subject.periods.length];
  const items: PlannedItem[] = [];
  for (const component of GRADE_COMPONENTS) {
    if (!plan || weights[component] === 0) continue;
    const buckets =
      grading.gradingSystem === 'terms'
        ? componentBuckets(component, grading.gradingProfile)
        : [WHOLE_COMPONENT];
    // A bucket must not stay empty, so the count is raised where needed: two buckets and a count
    // of 1 give two items.
    const count = Math.max(buckets.length, counts[component]);
    for (let index = 0; index < count; index += 1) {
      const bucket = buckets[index % buckets.length] ?? WHOLE_COMPONENT;
      const round = Math.floor(index / 2) + 1;
      // All three entries are built before one is chosen, so an item draws two maximum scores
      // whatever its component. Building just the chosen entry would shift the later draws.
      const content = {
        written_work: {
          name: `${index % 2 ? 'Seatwork' : 'Quiz'} ${round}: ${itemAt(plan.topics, index)}`,
          maxScore: random.pick([15, 20, 20, 25, 30]),
        },
        performance_task: {
          name: itemAt(plan.tasks, index),
          maxScore: random.pick([40, 50, 50, 100]),
        },
        quarterly_assessment: examOf(grading.gradingSystem, quarter, bucket.part),
      }[component];
      items.push({ quarter, component, bucket, ...content });
    }
  }
  return items;
}

/**
 * Starts the texts again when they run out and numbers the repeats: with three texts, index 4
 * gives the second text followed by (2).
 */
function itemAt(texts: readonly string[], index: number): string {
  const round = Math.floor(index / texts.length);
  const text = texts[index % texts.length] ?? '';
  return round === 0 ? text : `${text} (${round + 1})`;
}

const ORDINALS = ['First', 'Second', 'Third', 'Fourth'];

/**
 * The summative parts have fixed names; a null or other part falls through to the examination of
 * the whole period.
 */
function examOf(system: GradingSystem, quarter: number, part: AssessmentPart | null) {
  if (part === 'summative_1') return { name: 'Summative Test 1', maxScore: 30 };
  if (part === 'summative_2') return { name: 'Summative Test 2', maxScore: 30 };
  const period = system === 'terms' ? 'Term' : 'Quarter';
  return { name: `${ORDINALS[quarter - 1]} ${period} Examination`, maxScore: 50 };
}

function addScoredItem(
  records: Records,
  random: Random,
  row: WireRow<'classes'>,
  { quarter, component, name, maxScore, bucket }: PlannedItem,
  date: string,
  learners: readonly Learner[],
): void {
  const madeAt = manilaMoment(date, '16:30');
  const item = addRecord(records, 'grade_items', madeAt, {
    class_id: row.id,
    quarter,
    component,
    name,
    max_score: maxScore,
    item_date: date,
    assessment_part: bucket.part,
    assessment_domain: bucket.domain,
  });
  // Learners do better at what they make than at what they are asked.
  const ease = { written_work: 0, performance_task: 0.05, quarterly_assessment: -0.04 }[component];
  // A few scores are left out by chance. Dates are year-first strings and compare correctly as
  // text, so an item on the very day of leaving can still get a score.
  for (const { row: student, ability, leftOn } of learners) {
    if (random.chance(0.015) || (leftOn && date > leftOn)) continue;
    // The limits keep a score between 15% and 100% of the maximum: a draw of 0.1 on a 20-point
    // item still gives 3 points.
    const share = Math.min(Math.max(random.around(ability + ease, 0.07), 0.15), 1);
    addRecord(records, 'grade_scores', madeAt, {
      grade_item_id: item.id,
      student_id: student.id,
      score: Math.round(share * maxScore),
      recorded_by: row.teacher_id,
    });
  }
}
