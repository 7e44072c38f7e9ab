import type { DeliveryChannel } from '@/domain/messages/queueRequests';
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
  /** The new address, until the link that was mailed to it is opened. */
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
  /** The token before, still accepted: the answer that brought its successor may have been lost. */
  previous_refresh_token: string | null;
  /** Opened with a mailed PIN or reset link, which may set a password without the current one. */
  is_by_mail: boolean;
  created_at: string;
  last_active_at: string;
};

export type Profile = {
  id: string;
  full_name: string;
  avatar_url: string | null;
  personal_school_id: string;
};

export type Mail = {
  id: string;
  to: string;
  kind: 'sign_in' | 'recovery' | 'email_change';
  pin: string | null;
  link: string | null;
  /** Leads to the app in the browser that asked, since a browser doesn't know the app's own links. */
  browser_link: string | null;
  sent_at: string;
};

type SignInPin = { id: string; user_id: string; pin: string; sent_at: string };

export type MailLink = {
  id: string;
  user_id: string;
  kind: 'recovery' | 'email_change';
  code_challenge: string | null;
  sent_at: string;
};

export type JoinRequest = {
  id: string;
  school_id: string;
  profile_id: string;
  message: string | null;
  status: 'pending' | 'approved' | 'rejected' | 'cancelled';
  requested_at: string;
  resolved_at: string | null;
};

/** A message to a guardian. */
export type Delivery = {
  id: string;
  school_id: string;
  queued_by: string;
  contact_id: string;
  student_id: string | null;
  channel: DeliveryChannel;
  recipient: string;
  template: 'quarterly_report' | 'at_risk_alert';
  status: 'pending' | 'sending' | 'sent' | 'failed' | 'cancelled';
  attempts: number;
  max_attempts: number;
  scheduled_for: string;
  sent_at: string | null;
  last_error: string | null;
  provider_message_id: string | null;
  created_at: string;
};

/** The tables that never reach a phone's database. */
type ServerTables = {
  users: User;
  sessions: Session;
  profiles: Profile;
  mails: Mail;
  mail_requests: { id: string; asked_at: string };
  sign_in_pins: SignInPin;
  mail_links: MailLink;
  /** What an opened link hands to the app, which exchanges it for a session once. */
  auth_codes: MailLink;
  /** The schools by the code that teachers type. */
  join_codes: { id: string; school_id: string };
  join_requests: JoinRequest;
  notification_queue: Delivery;
  /** What the kept records look like; see `RECORDS_FORMAT`. */
  formats: { id: 'records'; format: number };
  /** The key that signs access tokens. */
  secrets: { id: 'token'; value: string };
};

export type Tables = { [Name in SyncedTableName]: WireRow<Name> } & ServerTables;
export type TableName = keyof Tables;
