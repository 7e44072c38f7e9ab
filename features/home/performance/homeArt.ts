/** The illustrations of Home, with how much wider than high they are. */
export const HOME_ART = {
  performance: {
    source: require('@/assets/illustrations/home/notebook-grade.webp'),
    aspectRatio: 640 / 579,
  },
};
