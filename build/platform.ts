import { fileURLToPath } from 'node:url';
import react from '@vitejs/plugin-react';
import type { Plugin, UserConfig } from 'vite';
import { landing } from './landing.ts';
import { oldestBrowsers } from './old-browsers.mjs';

export type Platform = 'web' | 'android' | 'ios';
export const platforms: Platform[] = ['web', 'android', 'ios'];
const root = fileURLToPath(new URL('..', import.meta.url));

/** 'react-native' is our shell for our own code, and plain web for packages. */
const reactNative = (): Plugin => ({
  name: 'react-native',
  enforce: 'pre',
  resolveId: {
    filter: { id: /^react-native$/ },
    handler: (_id, importer) =>
      `${root}src/platform/browser/${importer?.includes('/node_modules/') ? 'packages' : 'react-native'}.ts`,
  },
});

/** A preview's page starts the simulated device, and that the app. */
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

/** Files of the mobile site that are drawn together. */
const siteGroups = [
  { name: 'app', tags: ['$initial' as const] },
  { name: 'home', test: /design\/(home\/HomeScreen|page\/ahead)\./ },
  // On a slow line each file costs a question. What most screens are made of comes in one, and so do the fields of
  // forms and what pages of goods share.
  {
    name: 'kit',
    minShareCount: 4,
    test: /src\/(app\/(?!screens)|base|kit\/(?!forms|pickers|upload|viewer|webview))/,
  },
  { name: 'forms', minShareCount: 2, test: /src\/kit\/(forms|pickers|upload)\// },
  { name: 'goods', minShareCount: 2, test: /src\/item\// },
  // Merged any further, screens bring along code of other features.
  { name: 'shared', minShareCount: 2, entriesAware: true, entriesAwareMergeThreshold: 1000 },
];

/** `settings` are the deployment's; a local run needs none. */
export function platformConfig(platform: Platform, dev = false, settings: object = {}): UserConfig {
  const resolve = resolveFor(platform);
  const define = {
    __PLATFORM__: JSON.stringify(platform),
    __DEV__: String(dev),
    SHOP_SETTINGS: JSON.stringify(settings),
  };
  const landingConfig = () => ({ root, resolve, define, plugins: [reactNative()] });
  return {
    root,
    base: platform === 'web' ? '/' : `/${platform}/`,
    cacheDir: `node_modules/.vite/${platform}`,
    plugins: [reactNative(), react(), platform === 'web' ? landing(landingConfig) : previewEntry()],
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
      // Not taken over from above: without it packages are read in their phone form.
      rolldownOptions: { resolve },
    },
    build: {
      outDir: `dist/${platform}`,
      target: platform === 'web' ? oldestBrowsers : undefined,
      // Only the picture that must show without a network lies inside a script.
      assetsInlineLimit: (file) => file.endsWith('/no-network.png'),
      modulePreload: { polyfill: false },
      emptyOutDir: true,
      rolldownOptions: {
        output: {
          // The bundler names shared files after all that share them.
          chunkFileNames: ({ name }) => `assets/${name.split('~')[0]}-[hash].js`,
          codeSplitting: {
            groups: [
              {
                name: 'react',
                test: /node_modules\/(react|react-dom|scheduler|redux|react-redux)\//,
                priority: 2,
              },
              { name: 'native', test: /node_modules\//, tags: ['$initial'], priority: 1 },
              // A preview supplies its native modules before the app loads; merged files would bring parts of it early.
              ...(platform === 'web' ? siteGroups : []),
            ],
          },
        },
      },
    },
  };
}

/** The stand-in back end as one file; it reads the app's records and plain functions as the mobile site does. */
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
