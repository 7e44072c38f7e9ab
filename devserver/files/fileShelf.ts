import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

/** Where uploaded photos lie, by a path such as "avatars/<user>/<photo>.jpg". */
export type FileShelf = {
  read(path: string): Buffer | null;
  write(path: string, content: Buffer): void;
  clear(): void;
};

export function memoryShelf(): FileShelf {
  const files = new Map<string, Buffer>();
  return {
    read: (path) => files.get(path) ?? null,
    write: (path, content) => files.set(path, content),
    clear: () => files.clear(),
  };
}

export function folderShelf(folder: string): FileShelf {
  return {
    read: (path) => (existsSync(join(folder, path)) ? readFileSync(join(folder, path)) : null),
    write(path, content) {
      mkdirSync(dirname(join(folder, path)), { recursive: true });
      writeFileSync(join(folder, path), content);
    },
    clear: () => rmSync(folder, { recursive: true, force: true }),
  };
}
