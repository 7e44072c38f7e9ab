export class RecordNotFoundError extends Error {
  constructor(table: string, id: string) {
    super(`There is no record ${id} in ${table}.`);
    this.name = 'RecordNotFoundError';
  }
}

export class UnreadableDocumentError extends Error {
  constructor(cause: unknown) {
    super('The document is not valid JSON.', { cause });
    this.name = 'UnreadableDocumentError';
  }
}
