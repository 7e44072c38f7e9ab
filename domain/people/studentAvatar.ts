import { z } from 'zod';
import { parseJson } from '../parseJson';

export const AVATAR_VERSION = 1;

/** The wall colours; the order decides which wall a learner gets without choosing. */
export const AVATAR_WALLS = ['sky', 'lilac', 'periwinkle', 'rose', 'peach'] as const;

export type AvatarWall = (typeof AVATAR_WALLS)[number];

export const studentAvatarSchema = z.strictObject({
  version: z.literal(AVATAR_VERSION),
  style: z.literal('personas'),
  seed: z.guid(),
  wall: z.enum(AVATAR_WALLS),
});

export type StudentAvatarConfig = z.infer<typeof studentAvatarSchema>;

/** A change of look that waits on the phone; a config of null goes back to initials. */
export const studentAvatarDraftSchema = z.strictObject({
  profileId: z.guid(),
  studentId: z.guid(),
  schoolId: z.guid(),
  operationId: z.guid(),
  config: studentAvatarSchema.nullable(),
});

export type StudentAvatarDraft = z.infer<typeof studentAvatarDraftSchema>;

export const studentAvatarDraftsSchema = z.array(studentAvatarDraftSchema);

/** Reads a stored look, as JSON text or parsed. Anything else gives null: the learner's initials. */
export function readStudentAvatar(value: unknown): StudentAvatarConfig | null {
  return (
    studentAvatarSchema.safeParse(typeof value === 'string' ? parseJson(value) : value).data ?? null
  );
}

/** The wall of a learner who has none: the same seed gives the same wall on every phone. */
export function defaultAvatarWall(seed: string): AvatarWall {
  let hash = 0;
  for (const character of seed) {
    hash = (hash * 31 + (character.codePointAt(0) ?? 0)) >>> 0;
  }
  return AVATAR_WALLS[hash % AVATAR_WALLS.length] as AvatarWall;
}
