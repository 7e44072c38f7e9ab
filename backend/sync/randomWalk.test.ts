import { RandomWalk } from '../testing/randomWalk';
import { openSchool } from '../testing/school';
import { type Credentials, signUpTeacher } from '../testing/teacherAccounts';

// More by hand: WALKS=1000 STEPS=60 SEED=7 npx jest randomWalk
const WALKS = Number(process.env.WALKS ?? 40);
const FIRST_SEED = Number(process.env.SEED ?? 1);
const STEPS = Number(process.env.STEPS ?? 25);

jest.setTimeout(WALKS * 20_000);

test(`${WALKS} random walks from seed ${FIRST_SEED} lose nothing and double nothing`, async () => {
  for (let seed = FIRST_SEED; seed < FIRST_SEED + WALKS; seed += 1) {
    const school = await openSchool();
    const colleague: Credentials = await signUpTeacher(school, 'colleague@elom.example');
    const walk = new RandomWalk(school, colleague, seed);
    try {
      await walk.run(STEPS);
    } catch (error) {
      const story = walk.story.join('\n');
      throw new Error(`Seed ${seed}: ${error}\n${story}`, { cause: error });
    } finally {
      await school.close();
    }
  }
});
