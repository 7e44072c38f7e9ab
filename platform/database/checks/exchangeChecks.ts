import { SLICE_ROWS } from '../incoming';
import { PART_BYTES } from '../loadDocument';
import type { StoredRow } from '../record';
import type {
  ChangeSet,
  Confirm,
  Exchange,
  IncomingChanges,
  IncomingRow,
  Pulled,
  PullRequest,
} from '../types';
import { type Check, expectEqual, expectRejection, type Library, openLibrary } from './check';

const row = (id: string, status: StoredRow['_status'], title: string, changed = ''): StoredRow => ({
  id,
  _status: status,
  _changed: changed,
  shelf_id: 's',
  title,
  note: null,
  pages: 1,
  price: null,
});

const fromServer = (id: string, title: string, pages = 1) => ({
  id,
  shelf_id: 's',
  title,
  note: null,
  pages,
  price: null,
});

const SNAPSHOT: IncomingChanges = {
  shelves: { created: [], updated: [{ id: 's', room: 'HALL', is_open: true }], deleted: [] },
  books: {
    created: [fromServer('absent', 'server’s ñ')],
    updated: [
      fromServer('same', 'old'),
      fromServer('older', 'server'),
      fromServer('edited', 'server', 2),
      fromServer('arrived', 'server', 2),
      fromServer('deleted-here', 'server'),
    ],
    deleted: ['deleted-there'],
  },
};

/** Every standing that a row can have when a snapshot comes. */
const fillShelf = (library: Library) =>
  library.write(async (block) => {
    const books = block.collection('books');
    await books.insertRows([
      row('same', 'synced', 'old'),
      row('older', 'synced', 'old'),
      row('lost', 'synced', 'old'),
      row('deleted-there', 'updated', 'mine', 'title'),
      row('deleted-here', 'synced', 'old'),
      row('edited', 'updated', 'mine', 'title'),
      row('edited-lost', 'updated', 'mine', 'title'),
      row('arrived', 'created', 'mine', 'title'),
      row('unsent', 'created', 'mine'),
    ]);
    await books.delete(['deleted-here']);
  });

const summary = async (library: Library) =>
  (
    await library
      .collection('books')
      .sortedBy('id' as never)
      .fetch()
  )
    .map(({ id, title, pages, raw }) =>
      `${id} ${title} ${pages} ${raw._status} ${raw._changed}`.trim(),
    )
    .sort();

const asDocument = (changes: IncomingChanges) =>
  new TextEncoder().encode(JSON.stringify({ timestamp: 7, changes }));

/** Pieces of odd length, so that letters of several bytes are cut apart. */
function* inPieces(bytes: Uint8Array, length = 7) {
  for (let start = 0; start < bytes.length; start += length) {
    yield bytes.subarray(start, start + length);
  }
}

const WAYS: [string, (request: PullRequest) => Promise<Pulled>][] = [
  ['as rows', async () => ({ timestamp: 7, changes: SNAPSHOT })],
  [
    'as bytes',
    async ({ download }) => {
      await download.load(inPieces(asDocument(SNAPSHOT)));
      const [head] = await download.sql<{ timestamp: number }>(
        "SELECT body ->> '$.timestamp' AS timestamp FROM incoming_document",
      );
      expectEqual(await download.unpack({ path: '$.changes' }), [
        { table: 'shelves', isMissing: false, rows: 1, misfits: 0, oddIds: 0, repeated: 0 },
        { table: 'books', isMissing: false, rows: 6, misfits: 0, oddIds: 0, repeated: 0 },
      ]);
      return { timestamp: head?.timestamp ?? 0, changes: 'download' };
    },
  ],
];

const TABLES = ['shelves', 'books'] as const;
const nothing = async () => {};
const takeAll: Exchange['push'] = (changes, _lastPulledAt, confirm) => confirm(changes);

const takeIn = WAYS.map(
  ([way, pull]): Check => ({
    name: `takes a snapshot in ${way}, sparing what is unsent`,
    run: async (openStorage) => {
      const library = openLibrary(openStorage);
      await fillShelf(library);
      const heard: string[] = [];
      library.subscribe(TABLES, (changed) => heard.push([...changed].join()));
      const seen: (number | null)[] = [];
      const steps: string[] = [];
      let sent: ChangeSet = {};
      const exchange = (push: (changes: ChangeSet, confirm: Confirm) => Promise<void>) =>
        library.synchronise({
          tables: TABLES,
          pull: (request) => {
            seen.push(request.lastPulledAt);
            return pull(request);
          },
          afterPull: async () => {
            steps.push('applied');
          },
          push: async (changes, lastPulledAt, confirm) => {
            steps.push(`sent at ${lastPulledAt}`);
            await push(changes, confirm);
          },
        });

      await expectRejection(
        exchange(async (changes) => {
          sent = changes;
          throw new Error('the line broke');
        }),
        /the line broke/,
      );
      expectEqual(await summary(library), [
        'absent server’s ñ 1 synced',
        'arrived mine 2 created title',
        'edited mine 2 updated title',
        'edited-lost mine 1 updated title',
        'older server 1 synced',
        'same old 1 synced',
        'unsent mine 1 created',
      ]);
      expectEqual(heard, ['shelves,books']);
      const ids = (rows?: { id: string }[]) => rows?.map(({ id }) => id);
      expectEqual(ids(sent.books?.created), ['arrived', 'unsent']);
      expectEqual(ids(sent.books?.updated), ['edited', 'edited-lost']);
      expectEqual(sent.books?.updated[0], {
        ...row('edited', 'updated', 'mine', 'title'),
        pages: 2,
      });
      expectEqual(sent.books?.deleted, ['deleted-here']);
      expectEqual(sent.shelves, { created: [], updated: [], deleted: [] });

      await exchange((changes, confirm) => confirm(changes));
      expectEqual(heard, ['shelves,books'], 'feeds after an equal snapshot');
      expectEqual((await library.pendingChanges()).size, 0);
      expectEqual(seen, [null, 7]);
      expectEqual(steps, ['applied', 'sent at 7', 'applied', 'sent at 7']);
    },
  }),
);

const empty = { created: [], updated: [], deleted: [] };
const keepAll = async () => ({ timestamp: 1, changes: { books: empty, shelves: empty } });

export const exchangeChecks: Check[] = [
  ...takeIn,
  {
    name: 'confirms only what is still as it was sent',
    run: async (openStorage) => {
      const library = openLibrary(openStorage);
      await library.write(async (block) => {
        await block.collection('books').insertRows([
          // A score from a calculator: SQLite would shorten it on its way through JSON.
          { ...row('quiet', 'created', 'a'), price: 25 / 3 },
          // A note that was cut in the middle of its last character, a waving hand.
          row('cut', 'created', 'a 👋'.slice(0, -1)),
          row('edited', 'created', 'a'),
          row('twice', 'updated', 'a', 'title'),
          row('back', 'updated', 'a', 'title'),
          row('gone', 'created', 'a'),
          row('retaken', 'synced', 'a'),
          row('deleted', 'synced', 'a'),
        ]);
        await block.collection('books').delete(['retaken', 'deleted']);
      });
      await library.synchronise({
        tables: TABLES,
        pull: keepAll,
        push: async (changes, _lastPulledAt, confirm) => {
          await library.write(async (block) => {
            const books = block.collection('books');
            await books.update('edited', { title: 'b' });
            await books.update('twice', { pages: 5 });
            await books.update('back', { title: 'b' });
            await books.update('back', { title: 'a' });
            await books.delete(['gone']);
            await books.create({ id: 'retaken', title: 'again', pages: 1 });
            await books.create({ id: 'later', title: 'new', pages: 1 });
          });
          await confirm(changes);
        },
        acknowledge: async (block, sent) => {
          const books = block.collection('books');
          const ids = sent.books?.deleted ?? [];
          for (const id of ids) {
            const live = await books.find(id);
            if (!live) continue;
            await books.remove([id]);
            await books.insertRows([{ ...live.raw, id: `${id}-anew`, _status: 'created' }]);
          }
        },
      });
      expectEqual(await summary(library), [
        'back a 1 synced',
        'cut a  1 synced',
        'edited b 1 updated title',
        'later new 1 created',
        'quiet a 1 synced',
        'retaken-anew again 1 created',
        'twice a 5 updated pages',
      ]);
      expectEqual(await library.collection('books').deletedIds(), ['gone']);
    },
  },
  {
    name: 'keeps what was confirmed of an upload that breaks off',
    run: async (openStorage) => {
      const library = openLibrary(openStorage);
      await library.write((block) =>
        block.collection('books').createAll(['first', 'second'].map((id) => ({ id, title: 'a' }))),
      );
      const exchange = library.synchronise({
        tables: TABLES,
        pull: keepAll,
        push: async ({ books = empty }, _lastPulledAt, confirm) => {
          await confirm({ books: { ...empty, created: books.created.slice(0, 1) } });
          throw new Error('the line broke');
        },
      });
      await expectRejection(exchange, /the line broke/);
      expectEqual(await summary(library), ['first a 0 synced', 'second a 0 created']);
    },
  },
  {
    name: 'reconciles what is unsent and applies the snapshot at once, or neither',
    run: async (openStorage) => {
      const library = openLibrary(openStorage);
      await library.write((block) =>
        block
          .collection('books')
          .insertRows([
            row('dropped', 'updated', 'mine', 'title'),
            row('same', 'synced', 'old'),
            row('unsent', 'created', 'mine'),
          ]),
      );
      const heard: string[] = [];
      library.subscribe(TABLES, (changed) => heard.push([...changed].join()));
      const snapshot = [fromServer('dropped', 'server'), fromServer('same', 'old')];
      const exchange = (isDone: boolean) =>
        library.synchronise({
          tables: TABLES,
          pull: async () => ({
            timestamp: 7,
            changes: { books: { created: snapshot, updated: [], deleted: [] }, shelves: empty },
          }),
          reconcile: async (block, timestamp) => {
            const books = block.collection('books');
            await books.remove(['dropped', 'unsent']);
            await books.insertRows([row('back', 'created', `since ${timestamp}`)]);
            await books.updateRows([{ id: 'same', title: 'mine' }]);
            if (!isDone) throw new Error('broken off');
          },
          push: takeAll,
        });
      await expectRejection(exchange(false), /broken off/);
      expectEqual(await summary(library), [
        'dropped mine 1 updated title',
        'same old 1 synced',
        'unsent mine 1 created',
      ]);
      expectEqual(heard, []);

      await exchange(true);
      expectEqual(await summary(library), [
        'back since 7 1 synced',
        'dropped server 1 synced',
        'same mine 1 synced',
      ]);
      expectEqual(heard, ['books']);
    },
  },
  {
    name: 'takes a download anew after one that broke off',
    run: async (openStorage) => {
      const library = openLibrary(openStorage);
      async function* brokenOff() {
        yield asDocument(SNAPSHOT).subarray(0, 20);
        throw new Error('the line broke');
      }
      const exchange = (again: boolean) =>
        library.synchronise({
          tables: TABLES,
          pull: async ({ download }) => {
            await expectRejection(download.load(brokenOff()), /the line broke/);
            if (!again) throw new Error('given up');
            await download.load([asDocument(SNAPSHOT)]);
            await download.unpack({ path: '$.changes' });
            return { timestamp: 1, changes: 'download' };
          },
          push: takeAll,
        });
      await expectRejection(exchange(false), /given up/);
      expectEqual(await library.collection('books').count(), 0);
      await exchange(true);
      expectEqual(await library.collection('books').count(), 6);
    },
  },
  {
    name: 'lets the teacher write while a snapshot is on its way',
    run: async (openStorage) => {
      const library = openLibrary(openStorage);
      await library.synchronise({
        tables: TABLES,
        pull: async ({ download }) => {
          await download.load([asDocument(SNAPSHOT)]);
          await download.unpack({ path: '$.changes' });
          await library.write(async (block) => {
            await block.collection('books').create({ id: 'new', title: 'mine' });
            const [came] = await block.sql<{ count: number }>(
              'SELECT count(*) AS count FROM incoming_books',
            );
            expectEqual(came, { count: 6 });
          });
          return { timestamp: 1, changes: 'download' };
        },
        push: takeAll,
      });
      const { title, changeStatus } = await library.collection('books').get('new');
      expectEqual([title, changeStatus], ['mine', 'synced']);
    },
  },
  {
    name: 'spares what the teacher does between the steps of taking a snapshot in',
    run: async (openStorage) => {
      const library = openLibrary(openStorage);
      // More of each than the teacher gets turns.
      const numbers = Array.from({ length: 30 }, (_, number) => number);
      const idsOf = (fate: string) => numbers.map((number) => `${fate} ${number}`);
      const stored = ['edited', 'deleted', 'removed'].flatMap(idsOf);
      await library.write((block) =>
        block.collection('books').insertRows(stored.map((id) => row(id, 'synced', 'old'))),
      );
      let turns = 0;
      const takeTurn = () =>
        library.write(async (block) => {
          if ((await block.keyValues.get('_last_pulled_at')) !== null) return false;
          const books = block.collection('books');
          await books.update(`edited ${turns}`, { title: 'mine' });
          await books.delete([`deleted ${turns}`]);
          await books.remove([`removed ${turns}`]);
          await books.insertRows([row(`unknown ${turns}`, 'synced', 'old')]);
          await books.create({ id: `created ${turns}`, title: 'mine', pages: 1 });
          turns += 1;
          return true;
        });
      let writing: Promise<void> | undefined;
      const exchange = library.synchronise({
        tables: TABLES,
        pull: async () => {
          writing = (async () => {
            while (await takeTurn());
          })();
          const updated = stored.map((id) =>
            fromServer(id, 'old', id.startsWith('edited') ? 2 : 1),
          );
          return { timestamp: 1, changes: { shelves: empty, books: { ...empty, updated } } };
        },
        push: async () => {
          throw new Error('given up');
        },
      });
      await expectRejection(exchange, /given up/);
      await writing;
      // Before the rows are there, as they are compared, and before the snapshot is applied.
      expectEqual(turns >= 5 && turns < numbers.length, true, `number of turns: ${turns}`);
      const isOver = (number: number) => number < turns;
      expectEqual(
        await summary(library),
        [
          ...numbers.filter(isOver).map((number) => `created ${number} mine 1 created`),
          ...numbers.map((number) =>
            isOver(number)
              ? `edited ${number} mine 2 updated title`
              : `edited ${number} old 2 synced`,
          ),
          ...numbers
            .filter((number) => !isOver(number))
            .map((number) => `deleted ${number} old 1 synced`),
          ...numbers.map((number) => `removed ${number} old 1 synced`),
        ].sort(),
      );
      expectEqual((await library.collection('books').deletedIds()).length, turns);
    },
  },
  {
    name: 'finds every difference and every fault in a download of several parts and slices',
    run: async (openStorage) => {
      const library = openLibrary(openStorage);
      const takeIn = (books: IncomingRow[], misfits = 0, repeated = 0) =>
        library.synchronise({
          tables: TABLES,
          pull: async ({ download }) => {
            const created = books.slice(0, SLICE_ROWS + 1);
            const updated = books.slice(SLICE_ROWS + 1);
            const changes = { shelves: empty, books: { created, updated, deleted: [] } };
            await download.load(inPieces(asDocument(changes), PART_BYTES / 10));
            const [parts] = await download.sql('SELECT count(*) AS count FROM incoming_document');
            expectEqual(parts, { count: 2 });
            const [, unpacked] = await download.unpack({ path: '$.changes' });
            const expected = { table: 'books', isMissing: false, rows: books.length };
            expectEqual(unpacked, { ...expected, misfits, oddIds: 0, repeated });
            if (misfits > 0) throw new Error('unfit');
            return { timestamp: 1, changes: 'download' };
          },
          push: takeAll,
        });
      const books = Array.from({ length: PART_BYTES / 70 }, (_, number) =>
        fromServer(`book ${number}`, 'old'),
      );
      await takeIn(books);
      const disguised = { ...fromServer('a list', ''), title: ['a'] } as unknown as IncomingRow;
      await expectRejection(takeIn([...books, ...books.slice(0, 1), disguised], 1, 1), /unfit/);

      const ends = [0, SLICE_ROWS, books.length - 2];
      for (const end of ends) Object.assign(books[end] ?? {}, { title: 'new' });
      const left = books.filter((_, index) => !ends.includes(index - 1));
      await takeIn([...left, fromServer('added', 'new')]);
      expectEqual(
        await library.sql("SELECT count(*) AS count, sum(title = 'new') AS renewed FROM books"),
        [{ count: books.length - 3 + 1, renewed: 3 + 1 }],
      );
    },
  },
  {
    name: 'takes a text that looks like the gap between two rows for a text',
    run: async (openStorage) => {
      const library = openLibrary(openStorage);
      const note = 'x'.repeat(PART_BYTES / 2);
      const updated = ['a', 'b', 'c'].map((id) => ({ ...fromServer(id, '},{'), note }));
      const bytes = asDocument({ shelves: empty, books: { ...empty, updated } });
      const end = new TextDecoder().decode(bytes).lastIndexOf('},{"') + 4;
      await library.synchronise({
        tables: TABLES,
        pull: async ({ download }) => {
          await download.load([bytes.subarray(0, end), bytes.subarray(end)]);
          await download.unpack({ path: '$.changes' });
          return { timestamp: 1, changes: 'download' };
        },
        push: takeAll,
      });
      expectEqual(
        await summary(library),
        ['a', 'b', 'c'].map((id) => `${id} },{ 1 synced`),
      );
    },
  },
  {
    name: 'converts and checks what a download brings',
    run: async (openStorage) => {
      const library = openLibrary(openStorage);
      const good = { id: 'good', shelf_id: 's', title: 'a', pages: '2026-01-02T03:04:05.678Z' };
      const bad = [
        { ...good, id: 'no title', title: null },
        { ...good, id: 'a number', title: 5 },
        { ...good, id: 'a list', title: ['a'] },
        { ...good, id: 'a flag', price: true },
        { ...good, id: 'a text', price: '5' },
        { ...good, id: 'endless', price: 'ENDLESS' },
        { ...good, id: 'marked', _changed: null },
        'no row',
      ];
      const text = JSON.stringify({
        books: { created: [good], updated: [...bad, good], deleted: ['no title'] },
      }).replace('"ENDLESS"', '1e999');
      const exchange = library.synchronise({
        tables: TABLES,
        pull: async ({ download }) => {
          await expectRejection(
            download.load([new TextEncoder().encode('{"cut": ')]),
            /not valid JSON/,
          );
          await download.load([new TextEncoder().encode(text)]);
          const unpacked = await download.unpack({
            path: '$',
            read: { note: (record) => `${record} -> '$.title'` },
            convert: { pages: (value) => `CAST(unixepoch(${value}, 'subsec') * 1000 AS INTEGER)` },
          });
          expectEqual(unpacked, [
            { table: 'shelves', isMissing: true, rows: 0, misfits: 0, oddIds: 0, repeated: 0 },
            { table: 'books', isMissing: false, rows: 10, misfits: 8, oddIds: 0, repeated: 2 },
          ]);
          expectEqual(
            await download.sql("SELECT DISTINCT note, pages FROM incoming_books WHERE id = 'good'"),
            [{ note: '"a"', pages: 1767323045678 }],
          );
          throw new Error('refused');
        },
        push: takeAll,
      });
      await expectRejection(exchange, /refused/);
    },
  },
  {
    name: 'refuses a second exchange beside the first, not after it',
    run: async (openStorage) => {
      const library = openLibrary(openStorage);
      const exchange = (push: () => Promise<void>) =>
        library.synchronise({ tables: TABLES, pull: keepAll, push });
      await exchange(() => expectRejection(exchange(nothing), /synchronised already/));
      await exchange(nothing);
    },
  },
];
