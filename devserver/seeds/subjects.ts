import type { SubjectPlan } from './classPlans';

export const MATHEMATICS: SubjectPlan = {
  name: 'Mathematics',
  code: 'MATH 8',
  preset: 'stem',
  group: 'g1_10_science_math',
  topics: [
    ['Factoring polynomials', 'Rational expressions', 'Rectangular coordinates'],
    ['Systems of linear equations', 'Linear inequalities', 'Functions and relations'],
    ['Axiomatic structure', 'Triangle congruence', 'Proving statements'],
    ['Triangle inequalities', 'Parallel lines', 'Probability of events'],
  ],
  tasks: ['Problem set', 'Budget plan', 'Scale model'],
};

export const SCIENCE: SubjectPlan = {
  name: 'Science',
  code: 'SCI 8',
  preset: 'stem',
  group: 'g1_10_science_math',
  topics: [
    ["Newton's laws of motion", 'Work, power and energy', 'Sound and light'],
    ['Earthquakes and faults', 'Typhoons', 'Comets and asteroids'],
    ['Particle nature of matter', 'Atomic structure', 'The periodic table'],
    ['The digestive system', 'Cell division', 'Biodiversity'],
  ],
  tasks: ['Laboratory report', 'Investigation', 'Disaster plan'],
};

export const ENGLISH: SubjectPlan = {
  name: 'English',
  code: 'ENG 7',
  preset: 'core',
  group: 'ks23_academic',
  topics: [
    ['Philippine folk literature', 'Context clues', 'Subject-verb agreement'],
    ['Poems of the region', 'Informational texts', 'Direct and reported speech'],
    ['Short stories', 'Persuasive writing', 'Citing sources'],
  ],
  tasks: ['Reader’s theatre', 'Journal', 'Persuasive speech'],
};

export const ARALING_PANLIPUNAN: SubjectPlan = {
  name: 'Araling Panlipunan',
  code: 'AP 9',
  preset: 'core',
  group: 'ks23_academic',
  topics: [
    ['Kakapusan', 'Alokasyon', 'Produksiyon'],
    ['Demand at supply', 'Istruktura ng pamilihan', 'Implasyon'],
    ['Pambansang kita', 'Sektor ng agrikultura', 'Kalakalang panlabas'],
  ],
  tasks: ['Panayam sa pamilihan', 'Badyet ng pamilya', 'Panel na talakayan'],
};

export const MAPEH: SubjectPlan = {
  name: 'MAPEH',
  code: 'MAPEH 10',
  preset: 'applied',
  group: 'ks23_epp_tle_mapeh',
  topics: [
    ['Music of the 20th century', 'Modern art', 'Active recreation'],
    ['Afro-Latin music', 'Digital photography', 'Street and hip-hop dance'],
    ['Contemporary Philippine music', 'Theatre arts', 'Health careers'],
  ],
  tasks: ['Group performance', 'Photo essay', 'Fitness log'],
};

export const PROGRAMMING: SubjectPlan = {
  name: 'Computer Programming',
  code: 'CP-NET',
  preset: 'applied',
  group: 'shs_tvl_sports_arts',
  topics: [
    ['Algorithms', 'Variables and types', 'Conditions'],
    ['Loops', 'Arrays', 'Methods'],
    ['Classes and objects', 'Files', 'Databases'],
    ['Web forms', 'Testing', 'Deployment'],
  ],
  tasks: ['Console program', 'Payroll system', 'Capstone build'],
};

export const FILIPINO: SubjectPlan = {
  name: 'Filipino',
  code: 'FIL 9',
  preset: 'core',
  group: 'g1_10_languages',
  topics: [
    ['Maikling kuwento', 'Nobela ng Asya', 'Pang-ugnay'],
    ['Tanka at haiku', 'Pabula', 'Sanaysay'],
    ['Parabula', 'Elehiya', 'Alamat'],
    ['Noli Me Tangere: Kaligiran', 'Mga tauhan', 'Mga isyung panlipunan'],
  ],
  tasks: ['Dula-dulaan', 'Talumpati', 'Malikhaing pagsulat'],
};

export const VALUES_EDUCATION: SubjectPlan = {
  name: 'Values Education',
  code: 'VE 10',
  preset: 'core',
  group: 'ks23_academic',
  topics: [
    ['Conscience and choice', 'Freedom and duty', 'Dignity of the person'],
    ['Human acts', 'Responsibility', 'Moral decisions'],
    ['Love of country', 'Care for creation', 'Truthfulness'],
  ],
  tasks: ['Reflection journal', 'Community service', 'Peer counselling'],
};
