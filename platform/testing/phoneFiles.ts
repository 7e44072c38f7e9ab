/** The phone's files by address, and what was done with them. */
export const phone = {
  files: new Map<string, string>(),
  downloads: [] as unknown[],
  isMoveBroken: false,
  isCopyBroken: false,
  canShare: true,
  opened: [] as unknown[],
  /** What a page waits for before it is printed. */
  warmUp: async () => {},
};

/**
 * The lists are replaced, not emptied, so a test must read them from `phone` again instead of
 * keeping a reference.
 */
export function resetPhone() {
  phone.files.clear();
  Object.assign(phone, { downloads: [], opened: [], warmUp: async () => {} });
  Object.assign(phone, { isMoveBroken: false, isCopyBroken: false, canShare: true });
}

/**
 * A handle holds only an address; the contents are in `phone.files`. Two handles with the same
 * address therefore see the same file, and a missing file has size 0, just like an empty one.
 */
class File {
  uri: string;
  constructor(...parts: string[]) {
    this.uri = parts.join('/');
  }
  get name() {
    return this.uri.split('/').pop();
  }
  get exists() {
    return phone.files.has(this.uri);
  }
  get size() {
    return Buffer.byteLength(phone.files.get(this.uri) ?? '');
  }
  create() {
    phone.files.set(this.uri, '');
  }
  write(text: string) {
    phone.files.set(this.uri, text);
  }
  delete() {
    // Throws for a missing file, so callers have to look at `exists` first or catch the error.
    if (!phone.files.delete(this.uri)) throw new Error('There is no such file.');
  }
  async move(to: File) {
    // The failure comes before any change, so the source file is still there for the caller to
    // remove.
    if (phone.isMoveBroken) throw new Error('full');
    phone.files.set(to.uri, phone.files.get(this.uri) ?? '');
    this.delete();
    this.uri = to.uri;
  }
}

// Each stands in for a package, by whose names they are called.

export const fileSystem = { File, Paths: { cache: 'file:///cache' } };

export const print = {
  printToFileAsync: async ({ html, width, height }: Record<string, unknown>) => {
    await phone.warmUp();
    // Every printing goes to this same address. The page size stands before the HTML, so that a
    // test can check both at once.
    phone.files.set('file:///cache/Print/1.pdf', `${width} × ${height}: ${html}`);
    return { uri: 'file:///cache/Print/1.pdf' };
  },
};

export const sharing = {
  isAvailableAsync: async () => phone.canShare,
  shareAsync: async (...given: unknown[]) => void phone.opened.push(given),
};

export const blobUtil = {
  __esModule: true,
  default: {
    MediaCollection: {
      createMediafile: async (entry: unknown, collection: string) => {
        // The entry is listed before its contents are written, so a failed copy leaves it there
        // until `unlink` takes the last one off.
        phone.downloads.push([entry, collection]);
        return 'content://downloads/1';
      },
      writeToMediafile: async (_uri: string, path: string) => {
        if (phone.isCopyBroken) throw new Error('full');
        if (!phone.files.has(`file://${path}`)) throw new Error(`No file at ${path}`);
      },
    },
    fs: { unlink: async () => void phone.downloads.pop() },
    android: {
      // Opened and shared files go to the same list, so a test also sees their order.
      actionViewIntent: async (...given: unknown[]) => void phone.opened.push(given),
    },
  },
};
