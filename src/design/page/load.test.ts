/*
 * Loads designed pages through a stubbed `fetch` and checks three things: what is shown and in
 * which order, which copy stays in storage, and what the server is asked. A test sets `answer`
 * before it calls `load`, and the stub records each request in `asked`. `load` runs the fake clock
 * past the delayed write before it reads the copy, so the assertions see the final state. The last
 * two tests call `pageOf` and `keepUnchanged` directly, without a request.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { agent } from '../../app/http/agent';
import { storage } from '../../platform/storage';
import { keepUnchanged, loadDesignPage, type LoadedPage } from './load';
import { pageOf } from './sections';

const node = (id: string, text: string) => ({
  id,
  type: 'component',
  path: 'design/text',
  config: { content: text },
});
/**
 * The container also lists `gone`, which has no node, so each design built here checks that a
 * dangling id is skipped.
 */
const design = (...texts: string[]) =>
  JSON.stringify([
    { id: 'root', type: 'container', childIds: ['gone', ...texts.map((_, at) => `n${at}`)] },
    ...texts.map((text, at) => node(`n${at}`, text)),
  ]);
/**
 * `designHash` follows the texts, so `record('a', 'b')` has the hash 'a,b'. The server data
 * belongs to `n0`, the first section.
 */
const record = (...texts: string[]) => ({
  page: { title: '首页', path: '/index' },
  designData: { body: design(...texts) },
  serviceData: { n0: { _DATA_: [1] } },
  pageHash: 'p1',
  serviceHash: 's1',
  designHash: texts.join(),
});

/**
 * Status 0 stands for no network: the stub then throws a TypeError, as `fetch` does when a request
 * can't be sent.
 */
let answer: { status: number; body: unknown };
let asked: { url: string; hashes: string }[];
const load = async (query = {}) => {
  const shown: LoadedPage[] = [];
  // A rejection becomes a returned value, so a test can check both the error and what was shown
  // before it.
  const failure = await loadDesignPage({ path: '/index', ...query }, (page) => page && shown.push(page)).then(
    () => undefined,
    (error) => error,
  );
  // The copy is written after a delay, when the browser is idle.
  await vi.advanceTimersByTimeAsync(4000);
  // `texts` has one entry for each time a page was shown, with its sections joined by commas.
  // `copy` is read from '/index' whatever path was loaded.
  return {
    failure,
    texts: shown.map(({ sections }) => sections.map((section) => section.designContext.content).join()),
    copy: await storage.getItem('/index'),
    shown,
  };
};

beforeEach(async () => {
  vi.useFakeTimers();
  await storage.removeItem('/index');
  asked = [];
  agent.init({ domain: 'shop.test' });
  vi.stubGlobal('fetch', async (url: string, { headers }: { headers: Record<string, string> }) => {
    asked.push({ url, hashes: headers['design-data-hash']! });
    if (!answer.status) throw new TypeError('offline');
    return new Response(JSON.stringify(answer.body), {
      status: answer.status,
      headers: { 'content-type': 'application/json' },
    });
  });
  // Vitest runs the function that `beforeEach` returns after the test.
  return () => {
    vi.unstubAllGlobals();
    vi.useRealTimers();
  };
});

describe('loading a designed page', () => {
  it('draws the sections in the order of the container and keeps a copy', async () => {
    answer = { status: 200, body: { success: true, data: record('a', 'b') } };
    const { texts, shown, copy } = await load();
    expect(texts).toEqual(['a,b']);
    expect(shown[0]!.sections[0]!.serviceDatas).toEqual({ _DATA_: [1] });
    expect(JSON.parse(copy!).designHash).toBe('a,b');
    // The header joins the page, service and design hashes. With no copy all three are blank,
    // which leaves the two commas.
    expect(asked).toEqual([{ url: expect.stringContaining('release=1&path=%2Findex&'), hashes: ',,' }]);
  });

  it('shows the copy first, then lays what has changed over it', async () => {
    await storage.setItem('/index', JSON.stringify(record('a')));
    // Only the server data and its hash are sent. The design, the title and the other hashes must
    // come from the copy.
    answer = { status: 200, body: { serviceData: { n0: { _DATA_: [2] } }, serviceHash: 's2' } };
    const { texts, shown, copy } = await load();
    expect(asked[0]!.hashes).toBe('p1,s1,a');
    expect(texts).toEqual(['a', 'a']);
    expect(shown[1]!.sections[0]!.serviceDatas).toEqual({ _DATA_: [2] });
    expect(JSON.parse(copy!)).toMatchObject({ serviceHash: 's2', designHash: 'a', page: { title: '首页' } });
  });

  it('shows an unchanged page once', async () => {
    await storage.setItem('/index', JSON.stringify(record('a')));
    answer = { status: 200, body: { pageHash: 'p1', serviceHash: 's1', designHash: 'a' } };
    // The hashes equal those of the copy, so the answer brings nothing new and the page isn't
    // shown a second time.
    expect((await load()).texts).toEqual(['a']);
  });

  // A 404 drops the copy, except that of a home tab such as '/index'. Other failures keep it. In
  // each case the copy has been shown before the load fails.
  it.each([
    { trouble: 'no network', path: '/sale', status: 0, stays: true },
    { trouble: 'a server failure', path: '/sale', status: 500, stays: true },
    { trouble: 'a 404', path: '/sale', status: 404, stays: false },
    { trouble: 'a 404', path: '/index', status: 404, stays: true },
  ])('on $trouble the copy of $path stays: $stays', async ({ path, status, stays }) => {
    await storage.setItem(path, JSON.stringify(record('a')));
    answer = { status, body: null };
    const { texts, failure } = await load({ path });
    expect(texts).toEqual(['a']);
    // An offline error carries no status, so 0 is compared as undefined.
    expect(failure.status).toBe(status || undefined);
    expect(!!(await storage.getItem(path))).toBe(stays);
  });

  it("never shows one shop's copy for another", async () => {
    answer = { status: 200, body: record('a') };
    await load({ owner: 'shop 1' });
    answer = { status: 200, body: record('b') };
    // A single entry: shop 1's 'a' was not shown first, although both loads use the same path.
    expect((await load({ owner: 'shop 2' })).texts).toEqual(['b']);
  });

  it('keeps a preview away from the copy', async () => {
    answer = { status: 200, body: record('draft') };
    const { texts, copy } = await load({ isPreview: true });
    expect(texts).toEqual(['draft']);
    expect(copy).toBeNull();
    expect(asked[0]!.url).toContain('release=0');
  });

  it('fails on an answer without a page, and reads around a broken copy', async () => {
    // The record itself is valid JSON and is read without an error; only the design inside it
    // can't be parsed.
    await storage.setItem('/index', '{"designData":{"body":"[oops"}}');
    answer = { status: 200, body: { success: true, data: null } };
    const { texts, failure } = await load();
    expect(texts).toEqual([]);
    expect(failure).toBeInstanceOf(Error);
  });
});

// What replaces a null depends on its place: a null config becomes an empty object, a null
// property disappears, a null lead or image becomes `{}`, and a null in `itemIds` becomes ''.
it.each([
  ['design/category', null, {}],
  ['design/lead', { leads: [null, { src: null }], bgImg: null }, { leads: [{}] }],
  [
    'design/layout',
    { data: { children: [{ images: [null, { src: 'a' }] }] } },
    { data: { children: [{ images: [{}, { src: 'a' }] }] } },
  ],
  ['design/ranking-list', { itemIds: [null, '1,2'] }, { itemIds: ['', '1,2'] }],
])('a null is a missing setting of %s', (path, config, designContext) => {
  // The null node, the null child id and the node without a path are skipped, which leaves one
  // section.
  const nodes = [
    null,
    { id: 'root', type: 'container', childIds: [null, 'nameless', 'n'] },
    { id: 'nameless', type: 'component', path: null },
    { id: 'n', type: 'component', path, config },
  ];
  expect(pageOf({ designData: { body: JSON.stringify(nodes) } }).sections).toEqual([
    { id: 'n', component: path, designContext, serviceDatas: {} },
  ]);
});

it('takes over the sections that have not changed', () => {
  const section = (id: string, content: string) => ({
    id,
    component: 'design/text',
    designContext: { content },
    serviceDatas: {},
  });
  const shown = { page: {}, sections: [section('1', 'a'), section('2', 'b')] };
  // Section 2 moves from index 1 to index 0 and is still reused, so sections are matched by id and
  // not by position.
  const next = keepUnchanged({ page: {}, sections: [section('2', 'b'), section('1', 'new')] }, shown);
  expect(next.sections[0]).toBe(shown.sections[1]);
  expect(next.sections[1]).not.toBe(shown.sections[0]);
  // With nothing changed the old page object itself comes back. `SectionView` is memoized, so
  // keeping a section's identity lets it skip a render.
  expect(keepUnchanged(structuredClone(shown), shown)).toBe(shown);
});
