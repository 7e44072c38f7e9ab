import { once } from 'node:events';
import { existsSync, readFileSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join } from 'node:path';

const BUILD = 'dist/web';

const CONTENT_TYPES: Record<string, string> = {
  '.html': 'text/html',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
  '.webp': 'image/webp',
};

/** Serves the exported browser build. An address that is no file belongs to a router. */
export async function serveApp() {
  if (!existsSync(join(BUILD, 'index.html'))) {
    throw new Error('There is no browser build yet. "npm test -- journeys" makes it first.');
  }
  const appPage = readFileSync(join(BUILD, 'index.html'), 'utf8');
  const galleryPage = appPage.replace(/src="[^"]+\.js"/, 'src="/gallery.js"');

  const server = createServer((request, response) => {
    const { pathname } = new URL(request.url ?? '/', 'http://localhost');
    const type = CONTENT_TYPES[extname(pathname)];
    const file = join(BUILD, decodeURI(pathname));
    if (type && !existsSync(file)) {
      response.writeHead(404).end();
      return;
    }
    const page = pathname.startsWith('/gallery/') ? galleryPage : appPage;
    response.setHeader('content-type', type ?? 'text/html').end(type ? readFileSync(file) : page);
  });
  await once(server.listen(0, 'localhost'), 'listening');
  const { port } = server.address() as AddressInfo;
  return { url: `http://localhost:${port}`, stop: () => server.close() };
}
