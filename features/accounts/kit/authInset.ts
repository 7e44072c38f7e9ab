import { space } from '@/presentation/tokens/sizes';

/** The gap between the content of every signed-out screen and the phone's sides. */
export const AUTH_INSET = space[4];
