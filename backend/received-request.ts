import type { HonoRequest } from 'hono';

export interface ReceivedRequest {
  method: string;
  url: string;
  path: string;
  /** Names in lower case. */
  headers: Partial<Record<string, string>>;
  /** Query and form together. */
  params: Partial<Record<string, string>>;
  body: string;
}

export async function receive(request: HonoRequest): Promise<ReceivedRequest> {
  const { method, url, path } = request;
  const headers = request.header();
  // As bytes first, or whoever reads the request again would get a picture spoilt.
  const body = new TextDecoder().decode(await request.arrayBuffer());
  const isForm = headers['content-type']?.includes('x-www-form-urlencoded');
  const form = isForm ? Object.fromEntries(new URLSearchParams(body)) : {};
  return { method, url, path, headers, params: { ...request.query(), ...form }, body };
}
