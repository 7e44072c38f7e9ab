/*
 * Holds fixed teaching plans, plain data that other seed code turns into rows. addSubject copies
 * name, code, preset and group into a subject and asks weightsOf for its weights. A period has no
 * number of its own, so its place in the list is what tells it apart. The objects are shared by
 * whoever imports them, so readers must not change them.
 */
import type { SubjectPlan } from './classPlans';

/**
 * Four periods of three topics and two tasks, so 12 topics and 8 tasks. It is one of the four
 * subjects that addChoices gives a school.
 */
export const MATHEMATICS: SubjectPlan = {
  name: 'Mathematics',
  code: 'MATH',
  preset: 'stem',
  group: 'g1_10_science_math',
  periods: [
    {
      topics: ['Factoring polynomials', 'Rational expressions', 'The coordinate plane'],
      tasks: ['Algebra tiles demonstration', 'Treasure map on a grid'],
    },
    {
      topics: ['Systems of linear equations', 'Linear inequalities', 'Relations and functions'],
      tasks: ['Canteen budget plan', 'Comparing mobile data promos'],
    },
    {
      topics: ['Axiomatic structure', 'Triangle congruence', 'Proving statements'],
      tasks: ['Congruent triangles in our town', 'Bridge model'],
    },
    {
      topics: ['Triangle inequalities', 'Parallel lines and transversals', 'Probability of events'],
      tasks: ['Street map with parallel lines', 'Games of chance booth'],
    },
  ],
};

/**
 * Two tasks, in the first and third periods, begin with the same words and differ only after the
 * colon, so a title cut off there would make them alike.
 */
export const SCIENCE: SubjectPlan = {
  name: 'Science',
  code: 'SCI',
  preset: 'stem',
  group: 'g1_10_science_math',
  periods: [
    {
      topics: ['Laws of motion', 'Work, power and energy', 'Sound and light'],
      tasks: ['Balloon car investigation', 'Laboratory report: Refraction'],
    },
    {
      topics: ['Earthquakes and faults', 'Typhoons', 'Comets and asteroids'],
      tasks: ['Family disaster plan', 'Typhoon tracking log'],
    },
    {
      topics: ['Particle nature of matter', 'Atomic structure', 'The periodic table'],
      tasks: ['Atom model', 'Laboratory report: Phase changes'],
    },
    {
      topics: ['The digestive system', 'Cell division', 'Biodiversity'],
      tasks: ['Healthy baon menu', 'Species survey of the school garden'],
    },
  ],
};

/**
 * Three periods, not four as in MATHEMATICS, so code that walks them has to go by the length of
 * the list. Here the plans whose group starts with ks23 have three, and the others have four.
 */
export const ENGLISH: SubjectPlan = {
  name: 'English',
  code: 'ENG',
  preset: 'core',
  group: 'ks23_academic',
  periods: [
    {
      topics: ['Philippine folk literature', 'Context clues', 'Subject-verb agreement'],
      tasks: ['Readers’ theatre: A folk tale', 'Retelling a legend'],
    },
    {
      topics: ['Poems of the region', 'Informational texts', 'Reported speech'],
      tasks: ['Poetry reading', 'Interview with a barangay worker'],
    },
    {
      topics: ['Short stories', 'Persuasive writing', 'Citing sources'],
      tasks: ['Persuasive speech', 'Book talk video'],
    },
  ],
};

/**
 * Topics and tasks are in Filipino, yet preset and group are the same as for ENGLISH, so neither
 * tells the language of a plan.
 */
export const ARALING_PANLIPUNAN: SubjectPlan = {
  name: 'Araling Panlipunan',
  code: 'AP',
  preset: 'core',
  group: 'ks23_academic',
  periods: [
    {
      topics: ['Kakapusan', 'Alokasyon', 'Produksiyon'],
      tasks: ['Badyet ng pamilya', 'Poster: Matalinong mamimili'],
    },
    {
      topics: ['Demand at supply', 'Istruktura ng pamilihan', 'Implasyon'],
      tasks: ['Panayam sa palengke', 'Talaan ng presyo ng bigas'],
    },
    {
      topics: ['Pambansang kita', 'Sektor ng agrikultura', 'Kalakalang panlabas'],
      tasks: ['Panel na talakayan', 'Infographic: Produkto ng lalawigan'],
    },
  ],
};

/**
 * Shares its preset with PROGRAMMING but not its group, so one cannot be worked out from the
 * other.
 */
export const MAPEH: SubjectPlan = {
  name: 'MAPEH',
  code: 'MAPEH',
  preset: 'applied',
  group: 'ks23_epp_tle_mapeh',
  periods: [
    {
      topics: ['Music of the 20th century', 'Modern art', 'Active recreation'],
      tasks: ['Personal fitness plan', 'Pop art portrait'],
    },
    {
      topics: ['Afro-Latin music', 'Digital photography', 'Street dance'],
      tasks: ['Group dance', 'Photo essay: Our street'],
    },
    {
      topics: ['Contemporary Philippine music', 'Theatre arts', 'Health careers'],
      tasks: ['Original Pilipino song cover', 'One-act play'],
    },
  ],
};

/**
 * The one plan here whose group starts with shs. It has four periods, like the plans of the g1_10
 * groups.
 */
export const PROGRAMMING: SubjectPlan = {
  name: 'Computer Programming',
  code: 'PROG',
  preset: 'applied',
  group: 'shs_tvl_sports_arts',
  periods: [
    {
      topics: ['Algorithms', 'Variables and types', 'Conditions'],
      tasks: ['Flowchart of a jeepney ride', 'Grade calculator'],
    },
    {
      topics: ['Loops', 'Arrays', 'Methods'],
      tasks: ['Sari-sari store inventory', 'Number guessing game'],
    },
    {
      topics: ['Classes and objects', 'Files', 'Databases'],
      tasks: ['Payroll system', 'Library catalogue'],
    },
    {
      topics: ['Web forms', 'Testing', 'Deployment'],
      tasks: ['Enrolment form', 'Capstone presentation'],
    },
  ],
};

/**
 * A language with the core preset, like ENGLISH, but in another group and with a fourth period.
 * addChoices adds both, so a school gets subjects from both groups.
 */
export const FILIPINO: SubjectPlan = {
  name: 'Filipino',
  code: 'FIL',
  preset: 'core',
  group: 'g1_10_languages',
  periods: [
    {
      topics: ['Maikling kuwento', 'Nobela ng Asya', 'Mga pang-ugnay'],
      tasks: ['Dula-dulaan', 'Sariling wakas ng kuwento'],
    },
    {
      topics: ['Tanka at haiku', 'Pabula', 'Sanaysay'],
      tasks: ['Sabayang pagbigkas', 'Aklat ng mga tula'],
    },
    {
      topics: ['Parabula', 'Elehiya', 'Alamat'],
      tasks: ['Komiks ng alamat', 'Talumpati'],
    },
    {
      topics: ['Kaligiran ng nobela', 'Mga tauhan', 'Mga isyung panlipunan'],
      tasks: ['Liham sa isang tauhan', 'Maikling pelikula'],
    },
  ],
};

/**
 * Turns the usual shape round: two topics and three tasks a period, where the other plans have
 * three and two, so neither count may be taken as fixed. The reflection journal stands in the
 * first and third periods, so a title identifies a task only together with its period.
 */
export const VALUES_EDUCATION: SubjectPlan = {
  name: 'Values Education',
  code: 'VE',
  preset: 'core',
  group: 'ks23_academic',
  periods: [
    {
      topics: ['Conscience and choice', 'Freedom and duty'],
      tasks: ['Case study: A hard choice', 'Reflection journal', 'Class duty record'],
    },
    {
      topics: ['Human acts', 'Responsibility'],
      tasks: ['Debate: Whose fault is it?', 'Letter of thanks', 'Peer tutoring'],
    },
    {
      topics: ['Love of country', 'Care for creation'],
      tasks: ['Report on a local hero', 'Reflection journal', 'Clean-up drive'],
    },
  ],
};
