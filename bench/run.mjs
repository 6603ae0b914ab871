// `npm run bench`: times the mobile site on a cheap phone and a slow network, against a bare page. Run it on
// an idle machine.
import { installPackages } from '../build/install.mjs';

installPackages();

const { readdirSync, readFileSync } = await import('node:fs');
const { join } = await import('node:path');
const { brotliCompressSync } = await import('node:zlib');
const { chromium } = await import('playwright-core');
const vite = await import('vite');
const { build } = await import('../build/build.mjs');
const { findChromium, provideChromium } = await import('../build/chromium.mjs');
const { serveSite } = await import('../build/site.mjs');
const { root } = await import('../build/sources.mjs');

const RUNS = 3;
const CPU_SLOWDOWN = 4;
const LINE = {
  offline: false,
  latency: 150,
  downloadThroughput: 1_600_000 / 8,
  uploadThroughput: 750_000 / 8,
};
const BOOK = '/items/111101';

/** The bare page, served the same way as the site's files. */
async function barePage() {
  const outDir = join(root, 'dist/bare');
  const settings = {
    configFile: false,
    logLevel: 'error',
    base: '/bare/',
    build: { outDir, emptyOutDir: true },
  };
  await vite.build({ ...settings, root: join(root, 'bench/bare') });
  const scripts = readdirSync(join(outDir, 'assets')).map((name) => `assets/${name}`);
  const files = new Map(
    ['index.html', ...scripts].map((name) => [
      `/bare/${name}`,
      brotliCompressSync(readFileSync(join(outDir, name))),
    ]),
  );
  return (request, response) => {
    const path = request.url.replace(/\?.*/, '');
    const type = path.endsWith('.js') ? 'text/javascript' : 'text/html';
    return (
      files.has(path) &&
      response.writeHead(200, { 'content-type': type, 'content-encoding': 'br' }).end(files.get(path))
    );
  };
}

/** Runs in the page and defines `measure()`. "Drawn" is the time at which the app placed its first picture. */
function watchPage() {
  const seen = { paint: 0, shift: 0, drawn: 0 };
  const tasks = [];
  const placedAt = new Map();
  let firstDrawing;
  const watch = (type, note) =>
    new PerformanceObserver((list) => list.getEntries().forEach(note)).observe({ type, buffered: true });
  watch('largest-contentful-paint', ({ startTime, url }) => Object.assign(seen, { paint: startTime, url }));
  watch('layout-shift', ({ value }) => (seen.shift += value));
  watch('longtask', (task) => tasks.push(task));
  new MutationObserver(() => {
    const now = performance.now();
    if (document.querySelector('#root *')) firstDrawing ??= now;
    for (const element of document.querySelectorAll('#root :is(a, button, img)'))
      if (!placedAt.has(element)) placedAt.set(element, now);
    if (seen.drawn || !document.querySelector('#root img')) return;
    seen.drawn = now;
    console.debug('drawn');
  }).observe(document, { childList: true, subtree: true });

  // Excludes carousels, whose later slides move into view automatically.
  const isInWindow = (element) => {
    const { top, left, width } = element.getBoundingClientRect();
    return width > 0 && top < innerHeight && left < innerWidth && !element.closest('[role=group]');
  };
  window.measure = () => ({
    ...seen,
    full: Math.max(
      seen.drawn,
      ...[...placedAt].flatMap(([element, time]) => (isInWindow(element) ? time : [])),
    ),
    // Includes the task of the first render. Browsers report no tasks below 50 ms.
    task: Math.max(
      0,
      ...tasks.flatMap(({ startTime, duration }) =>
        startTime + duration >= firstDrawing - 1 ? duration : [],
      ),
    ),
  });
}

/** Runs in the page. Times from the tap to the frame that shows the book's name and a full-width picture. */
async function timeTap(link) {
  const start = performance.now();
  link.click();
  const isShown = () => [...document.images].some(({ clientWidth }) => clientWidth === innerWidth);
  while (!location.pathname.startsWith('/items/') || !isShown()) await new Promise(requestAnimationFrame);
  return performance.now() - start;
}

async function visit(path, then = (page) => page.evaluate(() => window.measure())) {
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
  });
  const page = await context.newPage();
  const device = await context.newCDPSession(page);
  await device.send('Network.enable');
  await device.send('Network.emulateNetworkConditions', LINE);
  await device.send('Emulation.setCPUThrottlingRate', { rate: CPU_SLOWDOWN });
  await page.addInitScript(watchPage);
  // Waits for an event, because a polling script would itself count as a long task.
  const drawn = page.waitForEvent('console', (message) => message.text() === 'drawn');
  await page.goto(`http://localhost:${port}${path}`);
  await drawn;
  await page.waitForTimeout(3000);
  const result = await then(page);
  await context.close();
  return result;
}

async function medians(measure) {
  const runs = [];
  while (runs.length < RUNS) runs.push(await measure());
  const median = (name) => runs.map((run) => run[name]).sort((a, b) => a - b)[Math.floor(RUNS / 2)];
  return Object.fromEntries(Object.keys(runs[0]).map((name) => [name, median(name)]));
}

provideChromium();
await build();
const { api } = await import('../dist/server/api.js');
const bare = await barePage();
const port = await serveSite({ port: 0, answer: (...call) => bare(...call) || api(...call) });
const browser = await chromium.launch({ executablePath: findChromium(), args: ['--disable-dev-shm-usage'] });

const { url: picture } = await visit(BOOK);
const pages = {
  bare: `/bare/index.html?picture=${encodeURIComponent(picture)}`,
  home: '/',
  item: BOOK,
  category: '/category',
  'search results': '/search?keyword=%E6%96%87%E5%AD%A6',
};
const table = {};
for (const [name, path] of Object.entries(pages)) {
  const { paint, drawn, full, task, shift } = await medians(() => visit(path));
  const timesBare = (time) => Number((time / (table.bare?.['largest paint'] ?? paint)).toFixed(2));
  table[name] = {
    'largest paint': Math.round(paint),
    'paint × bare': timesBare(paint),
    'drawn by the app': Math.round(drawn),
    'drawn × bare': timesBare(drawn),
    'window full': Math.round(full),
    'longest task': Math.round(task),
    'layout shift': Number(shift.toFixed(3)),
  };
}
console.log('Times in ms; "× bare" compares with the largest paint of the bare page.');
console.table(table);

const { tap } = await medians(() =>
  visit('/', async (page) => {
    // The item page's chunk is preloaded once the home page is idle.
    await page.waitForTimeout(2000);
    return { tap: await page.locator('a[href^="/items/"]').first().evaluate(timeTap) };
  }),
);
console.log(`A tap on a book shows its name and picture after ${Math.round(tap)} ms.`);
await browser.close();
process.exit();
