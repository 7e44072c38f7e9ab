const { aside } = globalThis.host.observer;

let registry;

/**
 * Where Reanimated keeps what each animated style follows. Phones do that on the thread that draws;
 * here it sorts them all anew for every single one.
 */
export const animatedStyles = {
  get: () => registry,
  set({ start, stop }) {
    registry = {
      start: (...given) => aside(() => start(...given)),
      stop: (...given) => aside(() => stop(...given)),
    };
  },
};
