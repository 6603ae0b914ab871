import { build, type InlineConfig, type Plugin, type Rolldown } from 'vite';
import type { LandingPage } from '../src/landing/scripts.ts';
import { oldestBrowsers } from './old-browsers.mjs';

/** The modules that each page waits for before it shows its content. */
const modulesOf: Record<LandingPage, readonly string[]> = {
  item: ['item/registry.ts', 'item/page/ItemWrapScreen.tsx', 'item/effects.ts', 'trade/registry.ts'],
  category: [
    'design/registry.ts',
    'design/category/CategoryScreen.tsx',
    'design/category/CategoryBrowser.tsx',
  ],
  activity: ['design/registry.ts', 'design/activity/ActivityScreen.tsx'],
  search: ['search/registry.ts', 'search/results/SearchScreen.tsx'],
};

/** The chunks that contain the modules, and all chunks that they import. */
function scriptsOf(modules: readonly string[], bundle: Rolldown.OutputBundle) {
  const chunks = Object.values(bundle).filter((file) => file.type === 'chunk');
  const files = new Set(
    modules.map((module) => {
      const chunk = chunks.find(({ moduleIds }) => moduleIds.some((id) => id.endsWith(`/src/${module}`)));
      if (!chunk) throw new Error(`build/landing.ts names ${module}, which the site doesn't have`);
      return chunk.fileName;
    }),
  );
  for (const file of files)
    for (const needed of chunks.find(({ fileName }) => fileName === file)?.imports ?? []) files.add(needed);
  return [...files];
}

async function landingScript(config: InlineConfig, scripts: object) {
  const { output } = (await build({
    ...config,
    configFile: false,
    logLevel: 'error',
    define: { ...config.define, LANDING_SCRIPTS: JSON.stringify(scripts) },
    build: {
      write: false,
      target: oldestBrowsers,
      modulePreload: false,
      rolldownOptions: { input: 'src/landing/main.ts', output: { format: 'iife' } },
    },
  })) as Rolldown.RolldownOutput;
  return output[0].code;
}

/**
 * Shows the `#no-start` message if a script fails to load, parse or run before anything is rendered. It must
 * run in any browser, so it is ES5 and isn't bundled.
 */
const noStartScript = [
  '(function(){',
  'function fail(){document.body.className="failed"}',
  '"noModule"in document.createElement("script")||fail();',
  'addEventListener("error",function(e){(e.target.type=="module"||/\\/assets\\//.test(e.filename))&&fail()},true)',
  '})()',
].join('');

/** Inlines the landing script into the mobile site's index.html. */
export const landing = (config: () => InlineConfig): Plugin => ({
  name: 'landing',
  apply: 'build',
  transformIndexHtml: {
    order: 'post',
    async handler(html, { bundle = {} }) {
      const vendor = Object.values(bundle).find(({ name }) => name === 'vendor')!;
      const pages = Object.entries(modulesOf).map(([page, modules]) => [
        page,
        scriptsOf(modules, bundle).flatMap((file) => (html.includes(file) ? [] : `/${file}`)),
      ]);
      const scripts = { vendor: `/${vendor.fileName}`, ...Object.fromEntries(pages) };
      return [
        { tag: 'script', injectTo: 'body', children: noStartScript },
        {
          tag: 'script',
          injectTo: 'body',
          children: await landingScript(config(), scripts),
        },
      ];
    },
  },
});
