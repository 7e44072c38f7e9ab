import { randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';

const LENGTH = 32;
/** Quicker than for real accounts, since every test makes its own. */
const COST = { N: 2048 };

export function hashPassword(password: string): string {
  const salt = randomBytes(16);
  return `${salt.toString('hex')}:${scryptSync(password, salt, LENGTH, COST).toString('hex')}`;
}

export function isPassword(password: string, stored: string | null): boolean {
  const [salt, hash] = stored?.split(':') ?? [];
  if (!salt || !hash) return false;
  const given = scryptSync(password, Buffer.from(salt, 'hex'), LENGTH, COST);
  return timingSafeEqual(given, Buffer.from(hash, 'hex'));
}
