/* Expo's modules, and the classes that its packages build on. */
import { silentModule } from './silentModule.mjs';

const { host } = globalThis;

class EventEmitter {
  listeners = new Map();
  addListener(name, listener) {
    if (!this.listeners.has(name)) this.listeners.set(name, new Set());
    this.listeners.get(name).add(listener);
    return { remove: () => this.removeListener(name, listener) };
  }
  removeListener(name, listener) {
    this.listeners.get(name)?.delete(listener);
  }
  removeAllListeners(name) {
    this.listeners.delete(name);
  }
  emit(name, ...given) {
    for (const listener of [...(this.listeners.get(name) ?? [])]) listener(...given);
  }
}
class SharedObject extends EventEmitter {
  release() {}
}
class SharedRef extends SharedObject {}
class NativeModule extends EventEmitter {
  ViewPrototypes = {};
}

class NativeResponse extends SharedObject {
  get status() {
    return this.answer.status;
  }
  get _rawHeaders() {
    return this.answer.headers;
  }
  startStreaming = async () => new Uint8Array(this.answer.bytes);
  arrayBuffer = async () => new Uint8Array(this.answer.bytes).buffer;
  text = async () => this.answer.text;
}
class NativeRequest extends SharedObject {
  constructor(response) {
    super();
    this.response = response;
  }
  async start(url, { method, headers }, body) {
    this.request = host.request(url, { method, headers, body });
    this.response.answer = await this.request.answer;
  }
  cancel() {
    this.request?.cancel();
  }
}

class NativeDatabase extends SharedObject {
  constructor(path) {
    super();
    this.connection = host.openDatabase(path);
  }
  initAsync = async () => {};
  closeAsync = async () => {};
  execAsync = (sql) => this.connection.exec(sql);
  prepareAsync = async (statement, sql) => {
    statement.sql = sql;
  };
}
class NativeStatement extends SharedObject {
  async runAsync({ connection }, values, blobs) {
    const { rows, changes } = await connection.run(
      this.sql,
      Object.values({ ...values, ...blobs }),
    );
    const [first, ...rest] = rows;
    this.columns = Object.keys(first ?? {});
    this.rest = rest.map(Object.values);
    return { changes, lastInsertRowId: 0, firstRowValues: Object.values(first ?? {}) };
  }
  getAllAsync = async () => this.rest;
  getColumnNamesAsync = async () => this.columns;
  finalizeAsync = async () => {};
}

const entryName = (key, { keychainService = 'key_v1' } = {}) => `${keychainService}-${key}`;
function decrypt(name) {
  const value = host.secrets.get(name);
  if (value === null) throw new Error('Could not decrypt the value.');
  return value ?? null;
}

const granted = async () => ({ granted: true, status: 'granted', canAskAgain: true });

const MODULES = {
  ExponentConstants: { executionEnvironment: 'bare', manifest: '{"scheme":"elom"}' },
  ExpoFetchModule: { NativeRequest, NativeResponse },
  ExpoSQLite: {
    NativeDatabase,
    NativeStatement,
    defaultDatabaseDirectory: '',
    ensureDatabasePathExistsAsync: async () => {},
  },
  ExpoSecureStore: {
    getValueWithKeyAsync: async (key, options) => decrypt(entryName(key, options)),
    setValueWithKeyAsync: async (value, key, options) =>
      void host.secrets.set(entryName(key, options), value),
    deleteValueWithKeyAsync: async (key, options) =>
      void host.secrets.delete(entryName(key, options)),
  },
  ExpoFontLoader: { getLoadedFonts: () => [], loadAsync: async () => {} },
  ExpoAsset: { downloadAsync: async (url) => url },
  FileSystem: { availableDiskSpace: 10e9 },
  ExpoNetwork: { getNetworkStateAsync: async () => ({ type: 'WIFI', isConnected: true }) },
  ExpoCrypto: {
    randomUUID: host.randomUUID,
    getRandomValues: host.getRandomValues,
    digestAsync: undefined,
    digest: (algorithm, into, data) => into.set(host.digest(algorithm, data)),
  },
  ExpoLinking: { getLinkingURL: () => host.links.latest },
  ExpoNotificationsEmitter: { getLastNotificationResponse: () => null },
  ExpoNotificationPermissionsModule: {
    getPermissionsAsync: granted,
    requestPermissionsAsync: granted,
  },
  ExpoNotificationScheduler: {
    getAllScheduledNotificationsAsync: async () => {
      host.reminders.timesRead += 1;
      return [...host.reminders.waiting.values()];
    },
    scheduleNotificationAsync: async (identifier, content, trigger) => {
      host.reminders.waiting.set(identifier, { identifier, content, trigger });
      return identifier;
    },
    cancelScheduledNotificationAsync: async (identifier) =>
      void host.reminders.waiting.delete(identifier),
  },
};

/** Modules of other apps that can run this one's bundle, or of development. */
const ABSENT = /^(ExpoGo|ExpoUpdates|ExpoDev|Dev)/;

const answerNull = async () => null;
const unknownMember = (name) => (/^[A-Z]/.test(name) ? class extends SharedRef {} : answerNull);

const made = new Map();
function moduleOf(name) {
  if (typeof name !== 'string' || ABSENT.test(name)) return undefined;
  if (!made.has(name)) {
    const own = Object.assign(new NativeModule(), MODULES[name]);
    made.set(name, name === 'ExponentConstants' ? own : silentModule(own, unknownMember));
  }
  return made.get(name);
}

export const expo = {
  EventEmitter,
  SharedObject,
  SharedRef,
  NativeModule,
  uuidv4: host.randomUUID,
  getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }),
  modules: new Proxy({}, { get: (_, name) => moduleOf(name) }),
};
