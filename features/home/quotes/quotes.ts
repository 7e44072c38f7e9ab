export type Quote = {
  /** The words in the language in which they were said. */
  text: string;
  /** A person, or the tradition of a proverb. */
  author: string;
  /** Where the words can be looked up. Never shown. */
  source: string;
  /** The words in English, where they were said in another language. */
  translation?: string;
};

/** Words on learning, teaching and keeping at it. The order counts: it decides the day's quote. */
export const QUOTES: readonly Quote[] = [
  {
    text: 'Learning without thought is labour lost; thought without learning is perilous.',
    author: 'Confucius',
    source: 'Analects 2.15, translated by James Legge',
  },
  {
    text: 'Men learn while they teach.',
    author: 'Seneca',
    source: 'Letters to Lucilius 7.8, translated by Richard M. Gummere',
  },
  {
    text: 'Pag may tiyaga, may nilaga.',
    author: 'Tagalog proverb',
    source: 'Oral tradition',
    translation: 'Where there is patience, there is stew.',
  },
  {
    text: 'The secret of Education lies in respecting the pupil.',
    author: 'Ralph Waldo Emerson',
    source: '“Education”, in Lectures and Biographical Sketches, 1883',
  },
  {
    text: 'All men by nature desire to know.',
    author: 'Aristotle',
    source: 'Metaphysics I.1, translated by W. D. Ross',
  },
  {
    text: 'Education is the most powerful weapon which you can use to change the world.',
    author: 'Nelson Mandela',
    source: 'Speech at the launch of Mindset Network, Johannesburg, 16 July 2003',
  },
  {
    text: 'And gladly wolde he lerne and gladly teche.',
    author: 'Geoffrey Chaucer',
    source: 'The Canterbury Tales, General Prologue, line 308',
  },
  {
    text: 'I have no special talents. I am only passionately curious.',
    author: 'Albert Einstein',
    source: 'Letter to Carl Seelig, 11 March 1952, translated from German',
  },
  {
    text: 'A teacher affects eternity; he can never tell where his influence stops.',
    author: 'Henry Adams',
    source: 'The Education of Henry Adams, chapter 20, 1907',
  },
  {
    text: 'Great works are performed, not by strength, but perseverance.',
    author: 'Samuel Johnson',
    source: 'Rasselas, chapter 13, 1759',
  },
  {
    text: 'Ignorance is servitude.',
    author: 'José Rizal',
    source: 'Letter to the young women of Malolos, February 1889, translated from Tagalog',
  },
  {
    text: 'The journey of a thousand li commenced with a single step.',
    author: 'Laozi',
    source: 'Tao Te Ching 64, translated by James Legge',
  },
  {
    text: 'We must have perseverance and above all confidence in ourselves.',
    author: 'Marie Curie',
    source: 'Letter to her brother, 1894, in Ève Curie, Madame Curie, 1937',
  },
  {
    text: 'For the things we have to learn before we can do them, we learn by doing them.',
    author: 'Aristotle',
    source: 'Nicomachean Ethics II.1, translated by W. D. Ross',
  },
  {
    text: 'Psychology is a science, and teaching is an art.',
    author: 'William James',
    source: 'Talks to Teachers on Psychology, chapter 1, 1899',
  },
  {
    text: 'The highest result of education is tolerance.',
    author: 'Helen Keller',
    source: 'Optimism, part 2, 1903',
  },
  {
    text: 'Knowledge itself is power.',
    author: 'Francis Bacon',
    source: 'Meditationes Sacrae, “Of Heresies”, 1597, translated from Latin',
  },
  {
    text: 'Well begun is half done; dare to be wise; begin!',
    author: 'Horace',
    source: 'Epistles I.2.40, translated by H. Rushton Fairclough',
  },
  {
    text: 'If I have seen further it is by standing on the shoulders of giants.',
    author: 'Isaac Newton',
    source: 'Letter to Robert Hooke, 5 February 1675/6, in modern spelling',
  },
  {
    text: 'Daig ng maagap ang masipag.',
    author: 'Tagalog proverb',
    source: 'Oral tradition',
    translation: 'An early start outdoes hard work.',
  },
  {
    text: 'Nothing great was ever achieved without enthusiasm.',
    author: 'Ralph Waldo Emerson',
    source: '“Circles”, in Essays: First Series, 1841',
  },
  {
    text: 'In the fields of observation chance favors only the prepared mind.',
    author: 'Louis Pasteur',
    source: 'Lecture at the University of Lille, 7 December 1854, translated from French',
  },
  {
    text: 'As long as you live, keep learning how to live.',
    author: 'Seneca',
    source: 'Letters to Lucilius 76.3, translated by Richard M. Gummere',
  },
  {
    text: 'Where the mind is without fear and the head is held high; where knowledge is free.',
    author: 'Rabindranath Tagore',
    source: 'Gitanjali 35, 1912, the poet’s own translation; its first two lines',
  },
  {
    text: 'Knowledge which is acquired under compulsion obtains no hold on the mind.',
    author: 'Plato',
    source: 'Republic 536e, translated by Benjamin Jowett',
  },
  {
    text: 'The doors of wisdom are never shut.',
    author: 'Benjamin Franklin',
    source: 'Poor Richard Improved, 1755',
  },
  {
    text: 'How many a man has dated a new era in his life from the reading of a book!',
    author: 'Henry David Thoreau',
    source: 'Walden, “Reading”, 1854',
  },
  {
    text: 'Curiosity is one of the permanent and certain characteristics of a vigorous intellect.',
    author: 'Samuel Johnson',
    source: 'The Rambler no. 103, 12 March 1751',
  },
  {
    text: 'Drops of water hollow out a stone.',
    author: 'Ovid',
    source: 'Ex Ponto IV.10.5, translated by A. L. Wheeler',
  },
  {
    text: 'Reading maketh a full man; conference a ready man; and writing an exact man.',
    author: 'Francis Bacon',
    source: 'Essays, “Of Studies”, 1625',
  },
  {
    text: 'If there is no struggle there is no progress.',
    author: 'Frederick Douglass',
    source: '“West India Emancipation”, speech at Canandaigua, 3 August 1857',
  },
  {
    text: 'Philosophy begins in wonder.',
    author: 'Plato',
    source: 'Theaetetus 155d, translated by Benjamin Jowett',
  },
  {
    text: 'There is only one subject-matter for education, and that is Life in all its manifestations.',
    author: 'Alfred North Whitehead',
    source: 'The Aims of Education, 1929',
  },
  {
    text: 'Is it not pleasant to learn with a constant perseverance and application?',
    author: 'Confucius',
    source: 'Analects 1.1, translated by James Legge',
  },
];
