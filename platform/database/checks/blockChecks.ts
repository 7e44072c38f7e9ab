import { type Check, expectEqual, expectRejection, openLibrary } from './check';

export const blockChecks: Check[] = [
  {
    name: 'keeps a write block whole or not at all',
    run: async (openStorage) => {
      const library = openLibrary(openStorage);
      const heard: string[] = [];
      library.subscribe(['books'], () => heard.push('books'));
      const failing = library.write(async (block) => {
        await block.collection('books').create({ id: 'a' });
        await block.keyValues.set('key', 1);
        expectEqual(await block.collection('books').count(), 1, 'own writes');
        throw new Error('the work failed');
      });
      await expectRejection(failing, /the work failed/);
      expectEqual(await library.collection('books').count(), 0);
      expectEqual(await library.keyValues.get('key'), null);
      expectEqual(heard, []);
    },
  },
  {
    name: 'runs blocks one after another, and shows others only what is committed',
    run: async (openStorage) => {
      const library = openLibrary(openStorage);
      const steps: string[] = [];
      let outside: Promise<number> | undefined;
      const first = library.write(async (block) => {
        steps.push('first begins');
        await block.collection('books').create({ id: 'a' });
        outside = library.collection('books').count();
        await block.collection('books').create({ id: 'b' });
        steps.push('first ends');
      });
      const second = library.write(async () => {
        steps.push('second begins');
      });
      await Promise.all([first, second]);
      expectEqual(steps, ['first begins', 'first ends', 'second begins']);
      // Beside the block a reader sees none of its rows; after it, both. Never one.
      expectEqual((await outside) === 1, false, 'sight of half a block');
    },
  },
  {
    name: 'refuses a block inside a block, and writing after the end',
    run: async (openStorage) => {
      const library = openLibrary(openStorage);
      await expectRejection(
        library.write((block) => block.write(async () => null)),
        /is open already/,
      );
      const kept = await library.write(async (block) => block);
      await expectRejection(kept.collection('books').create({}), /has ended/);
      expectEqual(await kept.collection('books').count(), 0, 'reading after the end');
    },
  },
  {
    name: 'tells the change feed once for each transaction, and only of real changes',
    run: async (openStorage) => {
      const library = openLibrary(openStorage);
      const heard: string[] = [];
      const stop = library.subscribe(['books', 'shelves'], (changed) =>
        heard.push([...changed].join()),
      );
      library.subscribe(['shelves'], () => heard.push('only shelves'));
      await library.write(async (block) => {
        await block.collection('books').createAll([{ id: 'a', title: 'x' }, { id: 'b' }]);
        await block.collection('books').update('b', { title: 'y' });
      });
      await library.write((block) => block.collection('books').update('a', { title: 'x' }));
      await library.write((block) => block.collection('books').remove(['unknown']));
      expectEqual(heard, ['books']);
      await library.write((block) => block.collection('shelves').create({}));
      expectEqual(heard, ['books', 'shelves', 'only shelves']);
      stop();
      await library.write((block) => block.collection('books').create({}));
      expectEqual(heard.length, 3);
    },
  },
  {
    name: 'reads with SQL, but never writes with it',
    run: async (openStorage) => {
      const library = openLibrary(openStorage);
      await library.write((block) => block.collection('books').create({ pages: 3 }));
      expectEqual(await library.sql('SELECT sum(pages) + ? AS pages FROM books', [4]), [
        { pages: 7 },
      ]);
      await expectRejection(library.sql('DELETE FROM books'), /Only reading statements/);
    },
  },
];
