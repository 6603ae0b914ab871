import { existsSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import react from '@vitejs/plugin-react';
import type { Plugin, UserConfig } from 'vite';
import { buildSettings } from '../src/base/settings.ts';
import { landing } from './landing.ts';
import { oldestBrowsers } from './old-browsers.mjs';

export type Platform = 'web' | 'android' | 'ios';
export const platforms: Platform[] = ['web', 'android', 'ios'];
const root = fileURLToPath(new URL('..', import.meta.url));

/** Resolves 'react-native' to our own shim for our code, and to react-native-web for packages. */
const reactNative = (): Plugin => ({
  name: 'react-native',
  enforce: 'pre',
  resolveId: {
    filter: { id: /^react-native$/ },
    handler: (_id, importer) =>
      `${root}src/platform/browser/${importer?.includes('/node_modules/') ? 'packages' : 'react-native'}.ts`,
  },
});

/** See that file. */
const normalizeColor = (): Plugin => ({
  name: 'normalize-color',
  enforce: 'pre',
  resolveId: {
    filter: { id: /^\.(\/compiler)?\/normalizeColor\.js$/ },
    handler: () => `${root}src/platform/browser/normalize-color.ts`,
  },
});

/** A preview's page starts the simulated device, which then starts the app. */
const previewEntry = (): Plugin => ({
  name: 'preview-entry',
  transformIndexHtml: {
    order: 'pre',
    handler: (html) => html.replace('/src/main.tsx', '/preview/main.tsx'),
  },
});

function resolveFor(platform: Platform) {
  const own =
    platform === 'web'
      ? ['.web.tsx', '.web.ts']
      : [`.${platform}.tsx`, `.${platform}.ts`, '.web.tsx', '.web.ts'];
  return { extensions: [...own, '.tsx', '.ts', '.web.mjs', '.web.js', '.mjs', '.js', '.json'] };
}

/**
 * Tells whether a module is one of these files or lies in one of these folders. Throws for a name that doesn't exist:
 * otherwise, moving a file would change unnoticed which scripts every visitor loads.
 */
function isAmong(names: string[], { except = [] }: { except?: string[] } = {}) {
  for (const name of [...names, ...except])
    if (!existsSync(root + name)) throw new Error(`build/platform.ts names ${name}, which doesn't exist`);
  const isIn = (list: string[], id: string) =>
    list.some((name) => id === root + name || id.startsWith(`${root}${name}/`));
  return (id: string) => isIn(names, id) && !isIn(except, id);
}

/** The mobile site's chunk groups. A group includes its imports, unless an earlier group already has them. */
const siteGroups = [
  // Nearly every visit includes the home page, and most pages share its code.
  {
    name: 'index',
    test: isAmong([
      'index.html',
      'src/design/home/HomeScreen.tsx',
      'src/design/page/ahead.ts',
      'src/app/common/services.ts',
      'src/app/app-download.ts',
    ]),
  },
  // Needed by both of the next two groups, which load separately.
  { name: 'paging', test: isAmong(['src/kit/lists/paged.ts']) },
  // On a slow network each file costs a round trip. So there is one file each for what every visit loads
  // after the start, the parts of most screens, the form fields, and each feature's share of a landing page.
  {
    name: 'start',
    test: isAmong([
      'src/accounts/effects.ts',
      'src/app/common/effects.ts',
      'src/app/screens/registry.ts',
      'src/app/screens/app-download/AppDownload.tsx',
      'src/app/update/Appupdate.tsx',
    ]),
  },
  {
    name: 'kit',
    minShareCount: 4,
    test: isAmong(['src/app', 'src/base', 'src/kit', 'src/platform/browser/Keyboard.ts'], {
      except: [
        'src/app/screens',
        // No landing page renders it.
        'src/app/loading/Pending.tsx',
        'src/base/channel-token.ts',
        'src/base/file-manager.ts',
        'src/kit/forms',
        'src/kit/pickers',
        'src/kit/upload',
        'src/kit/viewer',
        'src/kit/webview',
      ],
    }),
  },
  {
    name: 'forms',
    minShareCount: 2,
    test: isAmong(['src/kit/forms', 'src/kit/pickers', 'src/kit/upload']),
  },
  // The item code that other features share, without the components that the item page loads later.
  {
    name: 'goods',
    test: isAmong([
      'src/item/cache.ts',
      'src/item/choice/choice.ts',
      'src/item/choice/selected-text.ts',
      'src/item/comments/comment-empty.png',
      'src/item/course/use-player.ts',
      'src/item/details/rich-text.ts',
      'src/item/friend-help/key.ts',
      'src/item/page/recommendation.ts',
      'src/item/page/use-collect.ts',
      'src/item/page/works.ts',
      'src/item/price/activity.ts',
      'src/item/purchase/actions.ts',
      'src/item/purchase/use-friend-help.ts',
      'src/item/purchase/use-purchase.ts',
      'src/item/recommend/cards.ts',
      'src/item/rows/use-coupon-handlers.ts',
      // Otherwise a shop's page would load the item page's script for it.
      'src/kit/dialogs/Popover.tsx',
    ]),
  },
  {
    name: 'benefits',
    test: isAmong(['src/benefits/registry.ts']),
  },
  {
    name: 'item',
    test: isAmong(['src/item/registry.ts', 'src/item/effects.ts', 'src/item/page/ItemWrapScreen.tsx']),
  },
  // What the item page loads after its first render. All but `item-more` are used by other pages too.
  {
    name: 'controls',
    test: isAmong(['src/kit/controls/SegmentedControl.tsx', 'src/kit/controls/SkuCheckBox.tsx']),
  },
  { name: 'webview', minShareCount: 2, test: isAmong(['src/kit/webview/WebView.web.tsx']) },
  {
    name: 'coupons',
    test: isAmong(['src/benefits/coupons/CouponItem.tsx', 'src/benefits/coupons/CouponsList.tsx']),
  },
  {
    name: 'recommend',
    test: isAmong([
      'src/item/recommend/RecommendHeader.tsx',
      'src/item/recommend/RecommendItem.tsx',
      'src/item/recommend/RecommendWrap.tsx',
      'src/item/recommend/RecommendedForYou.tsx',
    ]),
  },
  {
    name: 'item-more',
    test: isAmong([
      'src/item/page/lower-blocks.ts',
      'src/item/choice/SkuSelector.tsx',
      'src/item/rows/PromotionsList.tsx',
    ]),
  },
  { name: 'trade', test: isAmong(['src/trade/registry.ts']) },
  {
    name: 'design',
    test: isAmong([
      'src/design/registry.ts',
      'src/design/category/CategoryScreen.tsx',
      'src/design/category/CategoryBrowser.tsx',
      'src/design/category/CategoryOutline.tsx',
    ]),
  },
  {
    name: 'search',
    test: isAmong(['src/search/registry.ts', 'src/search/results/SearchScreen.tsx']),
  },
  // With a higher merge threshold, screens would load code of other features.
  { name: 'shared', minShareCount: 2, entriesAware: true, entriesAwareMergeThreshold: 1000 },
];

/**
 * Most of these files' functions run as soon as they arrive. The hint comment makes Chrome compile them on
 * another thread during the download, instead of one by one during the first render.
 */
const compileHints = (): Plugin => ({
  name: 'compile-hints',
  generateBundle: {
    // The hint works only on the first line, where Vite adds a line of its own late in the build.
    order: 'post',
    handler(_options, bundle) {
      for (const file of Object.values(bundle)) {
        if (file.type !== 'chunk' || !/^(vendor|renderer|index|kit|item|design|search)$/.test(file.name))
          continue;
        file.code = `//# allFunctionsCalledOnLoad\n${file.code}`;
        const map = bundle[`${file.fileName}.map`];
        // Shift the source map by one line: a semicolon marks an empty line.
        if (map?.type === 'asset') map.source = String(map.source).replace('"mappings":"', '$&;');
      }
    },
  },
});

/** Like a phone, a preview has the whole app in one file. */
const previewGroups = [{ name: 'app', test: (id: string) => id.startsWith(`${root}src/`) }];

/** `settings` are the deployment's, or else those of a local run. */
export function platformConfig(
  platform: Platform,
  dev = false,
  settings: object = buildSettings({}),
): UserConfig {
  const resolve = resolveFor(platform);
  const define = {
    __PLATFORM__: JSON.stringify(platform),
    __DEV__: String(dev),
    SHOP_SETTINGS: JSON.stringify(settings),
  };
  const landingConfig = () => ({
    root,
    resolve: { extensions: ['.landing.ts', ...resolve.extensions] },
    define,
    plugins: [reactNative()],
  });
  return {
    root,
    base: platform === 'web' ? '/' : `/${platform}/`,
    cacheDir: `node_modules/.vite/${platform}`,
    plugins: [
      reactNative(),
      normalizeColor(),
      react(),
      platform === 'web' ? [landing(landingConfig), compileHints()] : previewEntry(),
    ],
    define,
    resolve,
    optimizeDeps: {
      exclude: ['react-native'],
      include: [
        'react-native-web',
        'react-native-svg',
        'react',
        'react-dom',
        'react/jsx-dev-runtime',
        'react-redux',
        'redux',
      ],
      // Not inherited from above. Without it, packages resolve to their native files.
      rolldownOptions: { resolve },
    },
    build: {
      outDir: `dist/${platform}`,
      target: platform === 'web' ? oldestBrowsers : undefined,
      assetsInlineLimit: 0,
      modulePreload: { polyfill: false },
      emptyOutDir: true,
      rolldownOptions: {
        // A lazily imported part may deliberately share a chunk with its first user.
        checks: { ineffectiveDynamicImport: false },
        output: {
          // The bundler names a shared chunk after all its importers; keep only the first.
          chunkFileNames: ({ name }) => `assets/${name.split('~')[0]}-[hash].js`,
          // A preview supplies its native modules before the app runs, so no module may run before it is imported.
          strictExecutionOrder: platform !== 'web',
          codeSplitting: {
            groups: [
              // React's renderer is a separate chunk, so that the other packages can run before it arrives.
              {
                name: 'vendor',
                test: /node_modules\/(?!scheduler|react-dom\/.*client)/,
                tags: ['$initial'],
                priority: 2,
              },
              { name: 'renderer', test: /node_modules\//, tags: ['$initial'], priority: 1 },
              ...(platform === 'web' ? siteGroups : previewGroups),
            ],
          },
        },
      },
    },
  };
}

/** Builds the stand-in back end as one file. It resolves the app's modules as the mobile site does. */
export const serverConfig = (): UserConfig => ({
  root,
  resolve: resolveFor('web'),
  define: { __PLATFORM__: '"web"', __DEV__: 'false' },
  build: {
    outDir: 'dist/server',
    emptyOutDir: true,
    target: 'node20',
    rolldownOptions: { output: { codeSplitting: false, entryFileNames: 'api.js' } },
  },
  ssr: { noExternal: true },
});
