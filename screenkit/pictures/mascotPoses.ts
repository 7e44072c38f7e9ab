/**
 * Ties each situation in which the mascot appears to an image, and works out the box it is drawn
 * in. The images are loaded once here under short names, and the table of poses points to them, so
 * one image can serve several poses: the thumbs-up stands for "happy", "sync-completed" and
 * "onboarding-completed". The types and the list of variants are derived from that table, and
 * mascotBox turns a variant and a size into width and height.
 */
const IMAGES = {
  landing: require('@/assets/mascots/landing-welcome.webp'),
  wave: require('@/assets/mascots/wave-greeting.webp'),
  thumbsUp: require('@/assets/mascots/thumbs-up.webp'),
  idea: require('@/assets/mascots/thinking-idea.webp'),
  analytics: require('@/assets/mascots/analytics-review.webp'),
  clipboard: require('@/assets/mascots/attendance-clipboard.webp'),
  reading: require('@/assets/mascots/reading-study.webp'),
  grades: require('@/assets/mascots/grade-review.webp'),
  laptop: require('@/assets/mascots/laptop-work.webp'),
  workspace: require('@/assets/mascots/workspace.webp'),
  emptyClass: require('@/assets/mascots/empty-class.webp'),
  problem: require('@/assets/mascots/problem-solving.webp'),
  offline: require('@/assets/mascots/offline-ready.webp'),
  syncing: require('@/assets/mascots/syncing.webp'),
  graduate: require('@/assets/mascots/graduate-celebrate.webp'),
};

/** The image of each pose: many situations share one. */
export const MASCOT_POSES = {
  landing: IMAGES.landing,
  welcome: IMAGES.wave,
  happy: IMAGES.thumbsUp,
  neutral: IMAGES.wave,
  thinking: IMAGES.idea,
  pointing: IMAGES.analytics,
  explaining: IMAGES.clipboard,
  reading: IMAGES.reading,
  writing: IMAGES.clipboard,
  'holding-notebook': IMAGES.wave,
  'holding-clipboard': IMAGES.clipboard,
  'taking-attendance': IMAGES.clipboard,
  'checking-attendance': IMAGES.clipboard,
  'reviewing-grades': IMAGES.grades,
  'holding-grade-sheet': IMAGES.grades,
  'analyzing-performance': IMAGES.analytics,
  'viewing-analytics': IMAGES.analytics,
  teaching: IMAGES.wave,
  'holding-books': IMAGES.reading,
  'using-device': IMAGES.laptop,
  classroom: IMAGES.workspace,
  empty: IMAGES.emptyClass,
  'no-classes': IMAGES.emptyClass,
  'no-students': IMAGES.emptyClass,
  'no-attendance': IMAGES.clipboard,
  'no-grades': IMAGES.grades,
  'no-notifications': IMAGES.reading,
  'search-empty': IMAGES.problem,
  offline: IMAGES.offline,
  syncing: IMAGES.syncing,
  'sync-completed': IMAGES.thumbsUp,
  problem: IMAGES.problem,
  success: IMAGES.graduate,
  loading: IMAGES.laptop,
  permission: IMAGES.idea,
  'teacher-profile': IMAGES.wave,
  workspace: IMAGES.workspace,
  'join-school': IMAGES.workspace,
  'pending-approval': IMAGES.idea,
  'account-created': IMAGES.graduate,
  'onboarding-completed': IMAGES.thumbsUp,
} as const;

/**
 * Comes from the keys, so a new pose needs only its entry in the table.
 */
export type ElomMascotVariant = keyof typeof MASCOT_POSES;

/**
 * Object.keys is typed as plain strings, hence the cast. The names stand in the order of the
 * table.
 */
export const ELOM_MASCOT_VARIANTS = Object.keys(MASCOT_POSES) as ElomMascotVariant[];

/** The widths of the mascot in points. */
const MASCOT_SIZE = { sm: 88, md: 136, lg: 220, xl: 320 } as const;

/**
 * A number is a width in points and is used as it is, without a lower or upper limit.
 */
export type MascotSize = keyof typeof MASCOT_SIZE | number;

/** Every pose stands in a square, but the landing's is wider. */
export function mascotBox(variant: ElomMascotVariant, size: MascotSize) {
  // "md" gives 136 by 136 for most poses, but 136 by 108.8 for "landing". The height follows from
  // the width, so a size always means the width.
  const width = typeof size === 'number' ? size : MASCOT_SIZE[size];
  return { width, height: variant === 'landing' ? width / 1.25 : width };
}
