const nothing = () => undefined;

/**
 * A native module that has what is its `own`. All else that the app asks it for is a function without
 * an answer, or what `rest` makes of the name.
 */
export const silentModule = (own = {}, rest = () => nothing) =>
  new Proxy(own, {
    get(_, name) {
      const isMember = typeof name === 'string' && !['then', '__esModule'].includes(name);
      return name in own || !isMember ? own[name] : rest(name);
    },
  });
