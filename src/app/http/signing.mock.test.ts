import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { eventually } from '../../../test/eventually';
import { sha256 } from '../../platform/digests';
import { storage } from '../../platform/storage';
import { agent } from './agent';

vi.mock('../../platform/os', () => ({ isWeb: false, isAndroid: true, isIOS: false }));
vi.mock('./signer', async () => ({ signer: await import('./signing') }));

const config = {
  domain: 'shop.example',
  scheme: 'https',
  sign: true,
  client_id: 'i',
  client_secret: 's',
} as const;
const EXPIRY = 'Tavlin-Token-expire-time';

let sent: Record<string, string>[];
let tokenRequests: unknown[];
let tokenAnswer: () => Response;

beforeEach(async () => {
  sent = [];
  tokenRequests = [];
  tokenAnswer = () => Response.json({ access_token: 'new', expires_in: 60 });
  vi.stubGlobal('fetch', async (url: string, { headers, body }: RequestInit) => {
    if (url.includes('/api/')) return (sent.push(headers as Record<string, string>), new Response(''));
    tokenRequests.push(body);
    return tokenAnswer();
  });
  await storage.setItem('Tavlin-Token', 'old');
  await storage.setItem(EXPIRY, String(Date.now() + 3_600_000));
  agent.init(config);
});
afterEach(() => {
  agent.init({ domain: '' });
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

test('a phone signs what goes to the shop; calls to other services carry no token', async () => {
  await agent.post('/api/x').query('b=2&a=1&a=3=').send({ c: 4, unsent: undefined });
  await agent.get('https://service.example/api/x');
  const sign = sha256('https://shop.example/api/xa=1,3=&b=2&c=4old');
  expect(sent.map((headers) => [headers['tavlin-token'], headers['sign']])).toEqual([
    ['old', sign],
    [undefined, undefined],
  ]);
  expect(tokenRequests).toEqual([]);
});

test('an expired token is renewed once, and after a failure only by the next start', async () => {
  const log = vi.spyOn(console, 'log').mockReturnValue();
  const granted = tokenAnswer;
  tokenAnswer = () => Response.json({ error: 'invalid_client' }, { status: 401 });
  await storage.setItem(EXPIRY, String(Date.now()));
  await Promise.all([agent.get('/api/a'), agent.get('/api/b')]);
  await eventually(() => expect(log).toHaveBeenCalledWith('error: can not get Token'));
  await agent.get('/api/c');
  expect(tokenRequests).toEqual(['client_id=i&client_secret=s&grant_type=client_credentials']);

  tokenAnswer = granted;
  agent.init(config);
  await eventually(async () =>
    expect(Number(await storage.getItem(EXPIRY))).toBeGreaterThan(Date.now() + 30_000),
  );
  await agent.get('/api/d');
  expect(sent.map((headers) => headers['tavlin-token'])).toEqual(['old', 'old', 'old', 'new']);
  expect(tokenRequests).toHaveLength(2);
});
