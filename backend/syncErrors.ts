import type { UploadItem } from '@/domain/sync/uploadItems';

/** Codes of the app itself ("network", "invalid_snapshot", …) or as the server names them. */
export type SyncErrorCode = string;

type SyncErrorDetails = {
  code: SyncErrorCode;
  retryable?: boolean;
  /** How long the server asked to wait. */
  retryAfterMs?: number;
};

/** A sync step that could not finish; its message is the sentence that the teacher reads. */
export class SyncError extends Error {
  override readonly name = 'SyncError';
  readonly code: SyncErrorCode;
  readonly retryable: boolean;
  readonly retryAfterMs: number | undefined;

  constructor(message: string, { code, retryable = false, retryAfterMs }: SyncErrorDetails) {
    super(message);
    this.code = code;
    this.retryable = retryable;
    this.retryAfterMs = retryAfterMs;
  }
}

/** The records of an upload that the server refuses, found one by one. */
export class RejectedRecordsError extends Error {
  override readonly name = 'RejectedRecordsError';

  constructor(
    readonly items: readonly UploadItem[],
    /** The refusal of the whole upload. */
    readonly code: SyncErrorCode,
  ) {
    super(`The server refused ${items.length} records (${code}).`);
  }
}

/** Finding the refused records would take more uploads than allowed. */
export class IsolationLimitError extends Error {
  override readonly name = 'IsolationLimitError';

  constructor(
    /** Refused records found so far. */
    readonly items: readonly UploadItem[],
    /** Whether the server took a part of the upload. */
    readonly anyAccepted: boolean,
  ) {
    super('Too many uploads were needed to find the refused records.');
  }
}
