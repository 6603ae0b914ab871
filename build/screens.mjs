// `npm run screens`: retakes the README's screenshots by walking through the built app.
import { installPackages } from './install.mjs';

// The packages must be there before the imports below, so those are dynamic: static ones would be
// resolved before this call.
installPackages();

const { mkdirSync, writeFileSync } = await import('node:fs');
const { join } = await import('node:path');
const { chromium } = await import('playwright-core');
const { runnerImport } = await import('vite');
const { build } = await import('./build.mjs');
const { findChromium, provideChromium } = await import('./chromium.mjs');
const { serveSite } = await import('./site.mjs');
const { root } = await import('./sources.mjs');

/**
 * The harness is TypeScript, so Vite loads and transforms it instead of Node importing it
 * directly.
 */
const harness = async (file) => (await runnerImport(join(root, 'journeys/harness', file))).module;
const { Shopper, newPhoneContext } = await harness('shopper.ts');
const { ebookPath, startReading } = await harness('reading.ts');

const WEBP_QUALITY = 82;
/** Time for slide and fade animations to finish. */
const SETTLE_MS = 1500;
const folder = join(root, 'docs/screens');

/**
 * A key is also the name of the picture: `home` gives docs/screens/home.webp. A walk must wait for
 * something on its last screen, because the capture starts soon after the walk returns.
 */
const screens = {
  async home({ open, see }) {
    await open('/');
    await see('限时特惠');
  },
  async item({ open, see }) {
    await open('/items/111101');
    await see('加入购物车');
  },
  async orders({ openSignedIn, see }) {
    await openSignedIn('/buyer/order?activeTabIndex=3');
    await see('确认收货');
  },
  async reader(shopper) {
    await shopper.openSignedIn(ebookPath('菜根谭'));
    await shopper.tap('免费阅读');
    await startReading(shopper);
  },
  async lesson({ openSignedIn, see }) {
    await openSignedIn('/lessonaudioplay?itemId=241102');
    await see('播放进度');
  },
  async community({ open, tap, see }) {
    await open('/');
    await tap('发现');
    await see('书店编辑部');
  },
};

/** Runs in the page. */
const arePicturesThere = () =>
  [...document.images].every((image) => image.complete || image.getBoundingClientRect().top > innerHeight);

// The order matters: the build writes dist/server/api.js, which the next import reads, and the
// browser must be there before the launch.
provideChromium();
await build();
const { api } = await import('../dist/server/api.js');
const shop = `http://localhost:${await serveSite({ port: 0, answer: api })}`;
const browser = await chromium.launch({ executablePath: findChromium() });
mkdirSync(folder, { recursive: true });

for (const [name, walk] of Object.entries(screens)) {
  // A new context for each screen keeps the cookies and storage of a signed-in walk out of the
  // next one.
  const context = await newPhoneContext(browser, 'ios');
  const page = await context.newPage();
  await walk(new Shopper(page, context, shop, 'ios'));
  await page.waitForTimeout(SETTLE_MS);
  // Pictures that start below the window may still be unloaded. Waiting for them could hang, since
  // a lazy picture loads only when it comes near the view.
  await page.waitForFunction(arePicturesThere);
  // Playwright's own screenshots don't support WebP.
  const session = await context.newCDPSession(page);
  const { data } = await session.send('Page.captureScreenshot', { format: 'webp', quality: WEBP_QUALITY });
  writeFileSync(join(folder, `${name}.webp`), Buffer.from(data, 'base64'));
  console.log(`docs/screens/${name}.webp`);
  await context.close();
}

await browser.close();
// The shop's server would keep the process alive.
process.exit();
