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
  const body = await request.text();
  const isForm = headers['content-type']?.includes('x-www-form-urlencoded');
  const form = isForm ? Object.fromEntries(new URLSearchParams(body)) : {};
  return { method, url, path, headers, params: { ...request.query(), ...form }, body };
}
