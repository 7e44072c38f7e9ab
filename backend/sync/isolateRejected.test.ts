import type { UploadItem } from '@/domain/sync/uploadItems';
import { IsolationLimitError } from '../syncErrors';
import { isolateRejected } from './isolateRejected';

class Refused extends Error {}

/** Records 1 to `count`, and a server that refuses some of them and notes what it is sent. */
function server(count: number, isRefused: (record: number) => boolean) {
  const items = Array.from({ length: count }, (_, index): UploadItem => {
    return { table: 'attendance', kind: 'deleted', id: String(index + 1) };
  });
  const uploads: string[] = [];
  const upload = async (part: readonly UploadItem[]) => {
    const ids = part.map(({ id }) => id);
    uploads.push([...new Set([ids[0], ids.at(-1)])].join('-'));
    if (ids.some((id) => isRefused(Number(id)))) throw new Refused();
  };
  const isolate = () => isolateRejected(items, upload, (error) => error instanceof Refused);
  return { uploads, isolate };
}

const idsOf = (items: readonly UploadItem[]) => items.map(({ id }) => id);

test('halves the upload until the refused record stands alone', async () => {
  const { uploads, isolate } = server(10, (record) => record === 7);
  expect(idsOf(await isolate())).toEqual(['7']);
  expect(uploads).toEqual(['1-5', '6-10', '6-8', '6-7', '6', '7', '8', '9-10']);
});

test('finds 21 refused records in 40 uploads, and gives up on 22', async () => {
  const all = server(21, () => true);
  expect(await all.isolate()).toHaveLength(21);
  expect(all.uploads).toHaveLength(40);
  await expect(server(22, () => true).isolate()).rejects.toMatchObject({ anyAccepted: false });
});

test('tells what it found when a scattered refusal needs too many uploads', async () => {
  const { uploads, isolate } = server(137, (record) => record % 20 === 0);
  const error: unknown = await isolate().catch((thrown: unknown) => thrown);
  expect(error).toBeInstanceOf(IsolationLimitError);
  expect(error).toMatchObject({ anyAccepted: true });
  expect(idsOf((error as IsolationLimitError).items).slice(0, 2)).toEqual(['20', '40']);
  expect(uploads).toHaveLength(40);
});

test('passes every other failure on', async () => {
  const isolate = isolateRejected(
    [1, 2].map((id) => ({ table: 'classes', kind: 'deleted', id: String(id) })),
    async () => Promise.reject(new Error('no network')),
    () => false,
  );
  await expect(isolate).rejects.toThrow('no network');
});
