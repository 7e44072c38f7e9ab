import { randomUUID } from 'node:crypto';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createDatabase } from '@/platform/database/createDatabase';
import { nodeDriver } from '@/platform/database/nodeDriver';
import { recordOf } from '@/platform/database/record';
import { type TableDefinition, withColumns } from '@/platform/database/tableDefinition';
import { ALL_MODELS } from '../models';
import { LOCAL_SCHEMA } from './localSchema';
import {
  LOCAL_MIGRATIONS,
  V2_TABLES,
  V3_TABLES,
  V5_TABLES,
  V6_TABLES,
  V7_TABLES,
  V8_TABLES,
} from './migrations';
import { CLASS_SCHEDULE_COLUMNS, notes } from './tables';

let folder = '';
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'records-'));
});
afterEach(() => rmSync(folder, { recursive: true }));

const openOld = (version: number, tables: readonly TableDefinition[]) =>
  createDatabase({
    name: 'old',
    openStorage: nodeDriver(folder),
    schema: { version, tables },
    migrations: [],
    newId: randomUUID,
    models: tables.map((table) => recordOf(table, {})),
  });

const openToday = () =>
  createDatabase({
    name: 'old',
    openStorage: nodeDriver(folder),
    schema: LOCAL_SCHEMA,
    migrations: LOCAL_MIGRATIONS,
    newId: randomUUID,
    models: ALL_MODELS,
  });

type Today = ReturnType<typeof openToday>;

async function expectTodaysColumns(database: Today) {
  for (const { name, columns } of LOCAL_SCHEMA.tables) {
    const stored = await database.sql<{ name: string }>('SELECT name FROM pragma_table_info(?)', [
      name,
    ]);
    const expected = ['id', '_status', '_changed', ...columns.map((column) => column.name)];
    expect(stored.map((column) => column.name).sort()).toEqual(expected.sort());
    const indexes = await database.sql<{ name: string }>('SELECT name FROM pragma_index_list(?)', [
      name,
    ]);
    const indexed = columns.filter(({ isIndexed }) => isIndexed);
    expect(indexes.map((index) => index.name)).toEqual(
      expect.arrayContaining(indexed.map((column) => `${name}_${column.name}`)),
    );
  }
}

test('a database of the first version gets every table and keeps its rows', async () => {
  await openOld(1, [notes]).write((block) =>
    block
      .collection('notes')
      .insertRows([{ id: 'n', _status: 'created', _changed: '', body: 'Kept', created_at: 5 }]),
  );
  const database = openToday();
  expect((await database.collection('notes').get('n')).body).toBe('Kept');
  await expectTodaysColumns(database);
});

test('a database of version 8 gets the columns added since, empty in its rows', async () => {
  const tables = [
    notes,
    ...V2_TABLES.map((table) =>
      table.name === 'classes' ? withColumns(table, ...CLASS_SCHEDULE_COLUMNS) : table,
    ),
    ...V3_TABLES,
    ...V5_TABLES,
    ...V6_TABLES,
    ...V7_TABLES,
    ...V8_TABLES,
  ];
  await openOld(8, tables).write(async (block) => {
    const marks = { _status: 'synced', _changed: '' } as const;
    await block.collection('classes').insertRows([{ id: 'c', ...marks, room: '12' }]);
    await block.collection('schools').insertRows([{ id: 's', ...marks, name: 'Mabini' }]);
  });

  const database = openToday();
  const { room, isArchived, riskEvaluatedAt, gradingSystemRaw } = await database
    .collection('classes')
    .get('c');
  expect([room, isArchived, riskEvaluatedAt, gradingSystemRaw]).toEqual(['12', false, null, null]);
  const school = await database.collection('schools').get('s');
  expect([school.name, school.logoUrl]).toEqual(['Mabini', null]);
  await expectTodaysColumns(database);
});
