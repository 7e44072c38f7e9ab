import type { ApiRequest } from '../http/apiRequest';

type LoggedRequest = { method: string; path: string; query: string; body: unknown };

const KEPT = 300;

/** The last requests with their bodies. */
export class RequestLog {
  private requests: { request: ApiRequest }[] = [];

  add(request: ApiRequest): void {
    this.requests.push({ request });
    if (this.requests.length > KEPT) this.requests.shift();
  }

  /** The requests, oldest first: all, or those whose path begins with the given text. */
  read(path = ''): LoggedRequest[] {
    return this.requests
      .filter(({ request }) => request.path.startsWith(path))
      .map(({ request: { method, path, query, headers, body } }) => ({
        method,
        path,
        query: query.toString(),
        body:
          body.length > 0 && headers['content-type']?.includes('json')
            ? JSON.parse(body.toString())
            : null,
      }));
  }

  clear(): void {
    this.requests = [];
  }
}
