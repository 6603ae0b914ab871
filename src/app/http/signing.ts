import { ignoreFailure } from '../../base/failures';
import { stringify } from '../../base/query';
import { signingSettings } from '../../base/settings';
import { sha256 } from '../../platform/digests';
import { storage } from '../../platform/storage';
import type { ApiRequest } from './agent';

export interface SigningConfig {
  sign?: boolean;
  /** The credentials that the account service exchanges for a token. */
  client_id?: string;
  client_secret?: string;
  /** Sent instead of the stored token. */
  'Tavlin-Token'?: string;
}

const TOKEN = 'Tavlin-Token';
const EXPIRY = 'Tavlin-Token-expire-time';

/** Stays true after a failure, so that not every request retries. The agent's next `init` retries. */
let isTokenRequested = false;

async function requestToken({ client_id, client_secret }: SigningConfig) {
  isTokenRequested = true;
  const answer = await fetch(signingSettings().tokenUrl, {
    method: 'POST',
    headers: { 'content-type': 'application/x-www-form-urlencoded' },
    body: stringify({ client_id, client_secret, grant_type: 'client_credentials' }),
  });
  const { access_token, expires_in } = (await answer.json()) as { access_token?: string; expires_in: number };
  if (!answer.ok || !access_token) throw new Error('no token');
  // Store the expiry last: a token without one counts as expired.
  await storage.setItem(TOKEN, access_token);
  await storage.setItem(EXPIRY, String(Date.now() + 1000 * expires_in));
  isTokenRequested = false;
}

export async function renewExpiredToken(config: SigningConfig, { isStart = false } = {}) {
  try {
    const stored = await storage.getItems([TOKEN, EXPIRY]);
    const isValid = stored[TOKEN] && Date.now() < Number(stored[EXPIRY]);
    if (!isValid && (isStart || !isTokenRequested)) await requestToken(config);
  } catch {
    console.log('error: can not get Token');
  }
}

function pairsOf(fields: object | string = ''): string[][] {
  if (typeof fields === 'string')
    return fields
      .split('&')
      .filter(Boolean)
      .map((pair) => pair.split(/=(.*)/s));
  return Object.entries(fields)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => [name, typeof value === 'string' ? value : JSON.stringify(value)]);
}

/** The fields of query and body, sorted by name; the values of a repeated name are joined by commas. */
function canonicalText(query: string, body: object | string | undefined): string {
  const values = new Map<string, string[]>();
  for (const [name = '', value = ''] of [...pairsOf(query), ...pairsOf(body)])
    values.set(name, [...(values.get(name) ?? []), value]);
  const names = [...values.keys()];
  names.sort();
  return names.map((name) => `${name}=${values.get(name)!.join(',')}`).join('&');
}

/** Signs with the current token: a request doesn't wait for a renewal. */
export async function signatureHeaders(
  origin: string,
  { address, firstQuery, data }: ApiRequest<unknown>,
  config: SigningConfig,
) {
  void renewExpiredToken(config);
  // Without a token the request is still sent, and the server decides.
  const token = (await storage.getItem(TOKEN).catch(ignoreFailure)) ?? '';
  return {
    [TOKEN]: config[TOKEN] ?? token,
    sign: sha256(origin + address + canonicalText(firstQuery, data) + token),
  };
}
