import { atLeast, atMost, like, not, oneOf } from '../comparisons';
import type { Conditions } from '../types';
import {
  type Book,
  type Check,
  expectEqual,
  expectRejection,
  type Library,
  openLibrary,
} from './check';

const withBooks = async (library: Library) => {
  await library.write(async (block) => {
    const shelf = await block
      .collection('shelves')
      .create({ id: 's1', room: 'attic', isOpen: true });
    await block.collection('books').createAll([
      { id: 'a', shelfId: shelf.id, title: 'Alamat', pages: 90, price: 12.5 },
      { id: 'b', shelfId: shelf.id, title: 'Bundok', pages: 200, note: 'torn' },
      { id: 'c', shelfId: 's2', title: 'dagat', pages: 200 },
    ]);
  });
  return library;
};

const CONDITIONS: [string, Conditions<typeof Book>, string][] = [
  ['equal', { shelfId: 's1' }, 'ab'],
  ['several at once', { shelfId: 's1', pages: 200 }, 'b'],
  ['nothing held', { note: null }, 'ac'],
  ['something held', { note: not(null) }, 'b'],
  ['not equal, nothing included', { note: not('torn') }, 'ac'],
  ['at least', { pages: atLeast(200) }, 'bc'],
  ['at most', { price: atMost(12.5) }, 'a'],
  ['a pattern', { title: like('%da%') }, 'c'],
  ['one of', { id: oneOf(['a', 'c', 'x']) }, 'ac'],
  ['one of, nothing among them', { note: oneOf(['torn', null]) }, 'abc'],
  ['one of none', { id: oneOf([]) }, ''],
  ['one of thousands', { id: oneOf([...Array(5000).keys(), 'b'].map(String)) }, 'b'],
  ['a quote in a text', { title: "'; DROP TABLE books; --" }, ''],
  ['the change status', { changeStatus: 'created' }, 'abc'],
];

export const recordChecks: Check[] = [
  {
    name: 'finds rows by conditions, sorts and counts them',
    run: async (openStorage) => {
      const books = (await withBooks(openLibrary(openStorage))).collection('books');
      for (const [what, conditions, ids] of CONDITIONS) {
        const query = books.where(conditions);
        expectEqual((await query.fetch()).map(({ id }) => id).join(''), ids, what);
        expectEqual(await query.count(), ids.length, `count of ${what}`);
      }
      const either = books.whereAny([{ price: not(null) }, { title: 'dagat' }]);
      expectEqual(
        (await either.fetch()).map(({ id }) => id),
        ['a', 'c'],
        'either of two',
      );
      expectEqual(await books.whereAny([]).count(), 0, 'none of no alternatives');
      const sorted = await books.sortedBy('pages', 'descending').sortedBy('title').fetch();
      expectEqual(
        sorted.map(({ id }) => id),
        ['b', 'c', 'a'],
        'order',
      );
      expectEqual(await books.find('x'), null);
      await expectRejection(books.get('x'), /no record x in books/);
      await expectRejection(
        (async () => books.where({ title: undefined }).fetch())(),
        /title has no value/,
      );
    },
  },
  {
    name: 'shows columns as properties and finds relations',
    run: async (openStorage) => {
      const library = await withBooks(openLibrary(openStorage));
      const first = await library.collection('books').get('a');
      const shelf = await first.shelf.fetch();
      expectEqual([first.price, first.note, first.pages], [12.5, null, 90]);
      expectEqual([first.shelf.id, shelf.room, shelf.isOpen], ['s1', 'attic', true]);
      expectEqual(shelf.raw, {
        id: 's1',
        _status: 'created',
        _changed: '',
        room: 'ATTIC',
        is_open: true,
      });
      const lost = await library.collection('books').get('c');
      await expectRejection(lost.shelf.fetch(), /no record s2 in shelves/);
    },
  },
  {
    name: 'marks what changed, and only that',
    run: async (openStorage) => {
      const library = openLibrary(openStorage);
      const marks = async () => {
        const { changeStatus, raw } = await library.collection('books').get('a');
        return `${changeStatus}: ${raw._changed}`;
      };
      const update = (values: { title?: string; pages?: number; note?: string | null }) =>
        library.write((block) => block.collection('books').update('a', values));

      await library.write((block) =>
        block
          .collection('books')
          .insertRows([
            { id: 'a', _status: 'synced', _changed: '', shelf_id: 's1', title: 'Alamat', pages: 9 },
          ]),
      );
      await update({ title: 'Alamat', note: null });
      expectEqual(await marks(), 'synced: ');
      await update({ pages: 10 });
      expectEqual(await marks(), 'updated: pages');
      await update({ title: 'Bago', pages: 11 });
      expectEqual(await marks(), 'updated: pages,title');
      await library.write(async (block) => {
        await block.collection('books').create({ id: 'new', title: 'x' });
        await block.collection('books').update('new', { title: 'y' });
      });
      const created = await library.collection('books').get('new');
      expectEqual(
        [created.changeStatus, created.raw._changed, created.title],
        ['created', 'title', 'y'],
      );
      await expectRejection(
        library.write((block) => block.collection('books').update('x', { title: 'z' })),
        /no record x in books/,
      );
    },
  },
  {
    name: 'gives columns that are not optional their empty value',
    run: async (openStorage) => {
      const library = openLibrary(openStorage);
      await library.write(async (block) => {
        await block.collection('books').create({ id: 'a' });
        await block.collection('shelves').create({ id: 's' });
        await block.collection('books').updateRows([{ id: 'a', title: null }]);
      });
      const { title, pages, price } = await library.collection('books').get('a');
      expectEqual([title, pages, price], ['', 0, null]);
      expectEqual((await library.collection('shelves').get('s')).isOpen, false);
      await expectRejection(
        library.write((block) => block.collection('books').create({ pages: Number.NaN })),
        /NaN can't be stored/,
      );
    },
  },
  {
    name: 'deletes in two ways: listed for the server, or without a trace',
    run: async (openStorage) => {
      const library = await withBooks(openLibrary(openStorage));
      await library.write(async (block) => {
        await block.collection('books').delete(['a', 'x']);
        await block.collection('books').remove(['b']);
      });
      const books = library.collection('books');
      expectEqual(
        (await books.fetch()).map(({ id }) => id),
        ['c'],
      );
      expectEqual(await books.deletedIds(), ['a']);
      expectEqual(await library.sql('SELECT count(*) AS count FROM books'), [{ count: 1 }]);
      expectEqual(
        [...(await library.pendingChanges())],
        [
          ['shelves', { created: 1, updated: 0, deleted: 0 }],
          ['books', { created: 1, updated: 0, deleted: 1 }],
        ],
      );
      await library.write((block) => block.collection('books').purgeDeleted(['a']));
      expectEqual(await books.deletedIds(), []);
    },
  },
  {
    name: 'keeps JSON values by key, and resets everything',
    run: async (openStorage) => {
      const library = await withBooks(openLibrary(openStorage));
      const { keyValues } = library;
      await keyValues.set('list', [1, { two: 'é’' }]);
      await keyValues.set('list', [2]);
      await keyValues.set('gone', true);
      await keyValues.remove('gone');
      await keyValues.set('lists:b', 'é');
      expectEqual(
        [...(await keyValues.beginningWith('list'))],
        [
          ['list', [2]],
          ['lists:b', 'é'],
        ],
      );
      expectEqual([...(await keyValues.beginningWith('lists:'))], [['lists:b', 'é']]);
      expectEqual([await keyValues.get('list'), await keyValues.get('gone')], [[2], null]);

      const heard: string[] = [];
      library.subscribe(['books', 'shelves'], (changed) => heard.push([...changed].join()));
      await library.write(async (block) => {
        await block.collection('books').delete(['a']);
        await block.reset();
      });
      expectEqual(heard, ['books,shelves']);
      expectEqual(await library.collection('books').count(), 0);
      expectEqual([(await library.pendingChanges()).size, await keyValues.get('list')], [0, null]);

      await withBooks(library);
      await library.erase();
      expectEqual(await library.collection('books').count(), 0, 'books after erasing');
      await withBooks(library);
      expectEqual(await library.collection('books').count(), 3, 'books since');
    },
  },
];
