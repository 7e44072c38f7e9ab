import { use, useEffect, useState } from 'react';
import { ScrollListenContext } from './screenContexts';

/** Whether the page around this component has scrolled beyond the offset. */
export function useScrolledPast(offset: number | null): boolean {
  const listen = use(ScrollListenContext);
  const [isPast, setIsPast] = useState(false);

  useEffect(() => {
    if (!listen || offset === null) return;
    const stop = listen((current) => setIsPast(current > offset));
    return () => {
      stop();
      setIsPast(false);
    };
  }, [listen, offset]);

  return isPast;
}
