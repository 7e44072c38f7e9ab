import type { SyncedTableName } from '@/records/schema/tables';
import type { WireRow } from './wireRows';

export type Identity = {
  provider: 'email' | 'google';
  created_at: string;
  last_sign_in_at: string;
  identity_data: Record<string, unknown>;
};

export type User = {
  id: string;
  email: string;
  /** Waits for the link that was mailed to it. */
  new_email: string | null;
  password_hash: string | null;
  user_metadata: Record<string, unknown>;
  identities: Identity[];
  created_at: string;
  updated_at: string;
};

export type Session = {
  id: string;
  user_id: string;
  user_agent: string;
  refresh_token: string;
  /** Still accepted, since the answer that brought its successor may have been lost. */
  previous_refresh_token: string | null;
  created_at: string;
  last_active_at: string;
};

export type Profile = {
  id: string;
  full_name: string;
  avatar_url: string | null;
  personal_school_id: string;
};

/** The tables that never reach a phone's database. */
export type ServerTables = {
  users: User;
  sessions: Session;
  profiles: Profile;
  /** The key that signs access tokens. */
  secrets: { id: 'token'; value: string };
};

export type Tables = { [Name in SyncedTableName]: WireRow<Name> } & ServerTables;
export type TableName = keyof Tables;
