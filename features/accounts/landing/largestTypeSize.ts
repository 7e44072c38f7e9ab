/** The tagline and the legal line grow with the phone's type size up to here. */
export const LARGEST_TYPE_SIZE = 1.3;
