const { createHash } = require('node:crypto');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

config.resolver.assetExts.push('wasm');

// The wordings of all languages that zod brings: a fifteenth of the scripts, and never shown.
config.resolver.resolveRequest = (context, name, platform) =>
  name === '../locales/index.js' && /[\\/]zod[\\/]/.test(context.originModulePath)
    ? { type: 'empty' }
    : context.resolveRequest(context, name, platform);

// Build settings are compiled into the bundle, so a cached module must not outlive a change of them.
const settings = Object.entries(process.env)
  .filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
  .sort();
config.cacheVersion = createHash('sha256').update(JSON.stringify(settings)).digest('hex');

// The development server shows the gallery of controls beside the app, which doesn't contain it.
config.server.enhanceMiddleware = (metro) => async (request, response, next) => {
  const isGalleryPage = /^\/gallery(\/[\w/-]*)?(\?|$)/.test(request.url);
  if (!isGalleryPage) return metro(request, response, next);
  const app = await fetch(`http://localhost:${request.socket.localPort}/`);
  const page = (await app.text()).replace('/index.ts.bundle?', '/gallery/main.tsx.bundle?');
  response.setHeader('content-type', 'text/html').end(page);
};

module.exports = config;
