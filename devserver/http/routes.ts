import type { Backend } from '../backend';
import type { Answer } from './answers';
import type { ApiRequest } from './apiRequest';

export type Handler = (request: ApiRequest, backend: Backend) => Answer | Promise<Answer>;

/** Handlers by method and path, as in "GET /rest/v1/:table"; a "*" takes the rest of the path. */
export type Routes = Record<string, Handler>;

type Route = { method: string; pattern: RegExp; handler: Handler };

export function compileRoutes(routes: Routes): Route[] {
  return Object.entries(routes).map(([address, handler]) => {
    const [method = '', path = ''] = address.split(' ');
    const pattern = path.replace(/:(\w+)/g, '(?<$1>[^/]+)').replace('*', '(?<rest>.+)');
    return { method, pattern: new RegExp(`^${pattern}$`), handler };
  });
}

export function findRoute(routes: readonly Route[], method: string, path: string) {
  for (const route of routes) {
    const match = route.method === method && route.pattern.exec(path);
    if (match) return { handler: route.handler, params: { ...match.groups } };
  }
  return null;
}
