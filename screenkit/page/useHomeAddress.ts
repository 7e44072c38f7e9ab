import { useIsAuthenticated } from '@/backend/session/sessionStore';

/**
 * The address "/" belongs to two screens, and from outside their areas the router can't tell which
 * one is there.
 */
export const useHomeAddress = () => (useIsAuthenticated() ? '/(app)/(tabs)' : '/(auth)');
