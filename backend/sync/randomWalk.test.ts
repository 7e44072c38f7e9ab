import { NO_ROOM } from '../testing/phoneStorage';
import { RandomWalk } from '../testing/randomWalk';
import { openSchool } from '../testing/school';
import { signUpTeacher } from '../testing/teacherAccounts';

type UploadParts = typeof import('@/domain/sync/uploadParts');

// More, and on databases like a phone's: npm run walk -- 2000
const WALKS = Number(process.env.WALKS ?? 7);
const FIRST_SEED = Number(process.env.SEED ?? 1);
const SEQUENCES = Number(process.env.SEQUENCES ?? 20);
const STEPS = Number(process.env.STEPS ?? 15);

const RECORDS_A_PART = 4;

// A large upload goes in parts, which the few records of a walk would never fill.
jest.mock('@/domain/sync/uploadParts', () => {
  const real = jest.requireActual<UploadParts>('@/domain/sync/uploadParts');
  const uploadParts: typeof real.uploadParts = (items) => real.uploadParts(items, RECORDS_A_PART);
  return { ...real, uploadParts };
});

jest.setTimeout(WALKS * SEQUENCES * 10_000);

// A phone that is full tells its developer, who knows.
const report = console.error;
jest.spyOn(console, 'error').mockImplementation((...told) => {
  if (!told.some((part) => String(part).includes(NO_ROOM))) report(...told);
});

async function walkFrom(seed: number): Promise<void> {
  const school = await openSchool();
  const colleague = await signUpTeacher(school, 'colleague@elom.example');
  const walk = new RandomWalk(school, colleague, seed);
  try {
    for (let count = 0; count < SEQUENCES; count += 1) await walk.runSequence(STEPS);
  } catch (error) {
    const story = walk.story.join('\n');
    throw new Error(`Seed ${seed}: ${error}\n${story}`, { cause: error });
  } finally {
    await school.close();
  }
}

test(`${WALKS} random walks of ${SEQUENCES} sequences from seed ${FIRST_SEED} lose and double nothing`, async () => {
  for (let seed = FIRST_SEED; seed < FIRST_SEED + WALKS; seed += 1) await walkFrom(seed);
});
