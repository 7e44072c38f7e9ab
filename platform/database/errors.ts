export class RecordNotFoundError extends Error {
  constructor(table: string, id: string) {
    super(`There is no record ${id} in ${table}.`);
    this.name = 'RecordNotFoundError';
  }
}

export class UnreadableDocumentError extends Error {
  constructor() {
    super('The document is not valid JSON.');
    this.name = 'UnreadableDocumentError';
  }
}
