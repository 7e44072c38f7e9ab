import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

type Declaration = { name: string; body: string };

/** What stands at the top level of a file, where nothing else begins a line with a word. */
const declarations = (source: string): Declaration[] =>
  source.split(/^(?=\w)/m).flatMap((body) => {
    const name = /^(?:export )?(?:async )?(?:function|const) (\w+)/.exec(body)?.[1];
    return name ? [{ name, body }] : [];
  });

/**
 * The components in `memo` or `forwardRef` that use an effect event, by themselves or through a hook.
 * React 19.2 leaves such an event at its first version: it sees the props of the first drawing for good.
 */
function staleComponents(declared: readonly Declaration[]): string[] {
  const hooks = new Set(['useEffectEvent']);
  const callsOne = ({ body }: Declaration) =>
    [...body.matchAll(/\b(use[A-Z]\w*)[(<]/g)].some(([, hook = '']) => hooks.has(hook));
  for (let known = 0; known < hooks.size; ) {
    known = hooks.size;
    const callers = declared.filter((each) => each.name.startsWith('use') && callsOne(each));
    for (const { name } of callers) hooks.add(name);
  }
  const wrapped = declared.flatMap(({ name, body }) =>
    [...body.matchAll(/\b(?:memo|forwardRef)(?:<.*>)?\((\w*)/g)].flatMap(([, inner]) => [
      name,
      inner,
    ]),
  );
  return declared
    .filter((each) => wrapped.includes(each.name) && callsOne(each))
    .map(({ name }) => name);
}

test('no component in memo or forwardRef uses an effect event', () => {
  const example = `
import { memo, useEffectEvent } from 'react';
export function useTelling(tell: () => void) {
  const tellNow = useEffectEvent(tell);
}
const useTellingTwice = () => useTelling(() => {});
export const Direct = memo(function Direct() {
  const tell = useEffectEvent<() => void>(() => {});
});
export const Arrow = memo<Props>(({ tell }) => {
  useTelling(tell);
});
function Through() {
  useTellingTwice();
}
const Wrapped = forwardRef(Through);
export const Harmless = memo(function Harmless() {
  useState(0);
});
export function Free() {
  useTelling(() => {});
}
`;
  expect(staleComponents(declarations(example))).toEqual(['Direct', 'Arrow', 'Through']);

  const folders = ['backend', 'features', 'localisation', 'platform', 'presentation', 'records'];
  const files = [...folders, 'screenkit', 'shell'].flatMap((folder) =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((file) => join(folder, file)),
  );
  const sources = files.filter((file) => /(?<!\.test)\.tsx?$/.test(file));
  const app = sources.flatMap((file) => declarations(readFileSync(file, 'utf8')));
  expect(staleComponents(app)).toEqual([]);
});
