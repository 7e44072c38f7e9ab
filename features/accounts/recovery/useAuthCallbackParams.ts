import { useLocalSearchParams } from 'expo-router';

type Parameter = string | string[];

/** A parameter's value. Of one that came twice the first counts; an empty one is none. */
const firstOf = (given?: Parameter) => (Array.isArray(given) ? given[0] : given) || null;

/** What a link from an e-mail brings into the app. */
export function useAuthCallbackParams() {
  const given = useLocalSearchParams<{
    code?: Parameter;
    error?: Parameter;
    error_description?: Parameter;
    message?: Parameter;
  }>();
  return {
    code: firstOf(given.code),
    /** Its own words are never shown: anybody can write a link. */
    isRefused: Boolean(firstOf(given.error_description) ?? firstOf(given.error)),
    /** Stands in place of a code when another link has to be opened too. */
    message: firstOf(given.message),
  };
}
