import { createClient, type SupabaseClient } from '@supabase/supabase-js';
import demoAccount from '@/devserver/demoAccount.json';
import { startDevServer } from '@/devserver/startDevServer';
import type { SyncRow } from '@/domain/sync/changeSet';
import { compiledSettings } from '@/platform/compiledSettings';
import type { SyncedTableName } from '@/records/schema/tables';
import { type Phone, startPhone } from './phone';
import { newPhoneStorage, type PhoneStorage } from './phoneStorage';

type Snapshot = { changes: Record<SyncedTableName, { created: SyncRow[] }> };

/** A local backend with one teacher, whose phones are started and whose records are looked up here. */
export async function openSchool(seed: 'new' | 'demo' | 'big' = 'new') {
  const server = await startDevServer({ port: 0, dataDir: null, seed });
  const phones: Phone[] = [];
  const storages = new Set<PhoneStorage>();
  const bootPhone = (storage: PhoneStorage) => {
    const phone = startPhone(storage, server.url);
    phones.push(phone);
    storages.add(storage);
    return phone;
  };
  let onlooker: SupabaseClient | null = null;

  async function watch(): Promise<SupabaseClient> {
    if (onlooker) {
      // Its hour may be over by the server's clock.
      await onlooker.auth.refreshSession();
      return onlooker;
    }
    const client = createClient(server.url, compiledSettings.backendKey, {
      auth: { persistSession: false, autoRefreshToken: false },
    });
    await client.auth.signInWithPassword(demoAccount);
    onlooker = client;
    return client;
  }

  /** What the server would send now, by table. */
  async function records(): Promise<Record<SyncedTableName, SyncRow[]>> {
    const request = { lastPulledAt: null, schemaVersion: 14, migration: null, protocolVersion: 2 };
    const client = await watch();
    const { data, error } = await client.functions.invoke<Snapshot>('sync-pull', { body: request });
    if (error) throw error;
    const tables = Object.entries(data?.changes ?? {});
    return Object.fromEntries(tables.map(([table, { created }]) => [table, created])) as Record<
      SyncedTableName,
      SyncRow[]
    >;
  }

  return {
    control: server.control,
    url: server.url,
    bootPhone,

    /** Starts the app and signs the teacher in; with the storage of a phone, starts it there again. */
    async startPhone(storage: PhoneStorage = newPhoneStorage()) {
      const phone = bootPhone(storage);
      const isSignedIn = storage.secureEntries.size > 0;
      const { data } = isSignedIn
        ? await phone.backendClient().auth.getSession()
        : await phone.backendClient().auth.signInWithPassword(demoAccount);
      phone.useSessionStore.getState().setSession(data.session);
      const ownerId = data.session?.user.id ?? '';
      return Object.assign(phone, { ownerId, storage, sync: () => phone.runSync(ownerId) });
    },

    records,
    recordsOf: async (table: SyncedTableName) => (await records())[table],

    async close() {
      for (const phone of phones) await phone.kill();
      for (const { databases } of storages) databases.discard();
      await server.stop();
    },
  };
}

export type School = Awaited<ReturnType<typeof openSchool>>;
export type TeacherPhone = Awaited<ReturnType<School['startPhone']>>;
