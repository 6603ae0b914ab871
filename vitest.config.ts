import { defineConfig, mergeConfig, type TestProjectConfiguration } from 'vitest/config';
import { BaseSequencer, type TestSpecification } from 'vitest/node';
import { platformConfig, platforms, type Platform } from './build/platform.ts';

const project = (name: string, platform: Platform, include: string[], test = {}) =>
  mergeConfig(platformConfig(platform, true), {
    resolve: { mainFields: ['module', 'main'] },
    test: {
      name,
      include,
      environment: 'happy-dom',
      // Enough for a busy machine; nothing here takes a second on an idle one.
      testTimeout: 30_000,
      // One module graph for all files of a project is twenty times quicker. A test that mocks modules must
      // be named *.mock.test.*
      isolate: false,
      setupFiles: ['test/setup.ts'],
      server: { deps: { inline: [/react-native-(?!web)/] } },
      ...test,
    },
  });

const plain = { environment: 'node', setupFiles: [], exclude: ['**/*.{all,mock}.test.*'] };

/** A project that tests the built app. `globalSetup` rebuilds what has changed. */
const whole = (name: string, include: string, globalSetup: string, test = {}): TestProjectConfiguration => ({
  test: {
    name,
    include: [include],
    globalSetup,
    environment: 'node',
    testTimeout: 120_000,
    expect: { poll: { timeout: 15_000 } },
    isolate: false,
    server: { deps: { external: [/\/dist\//, /\.mjs$/] } },
    ...test,
  },
});

/**
 * Vitest starts the largest files first. The sweeps are small files but run the longest, so they are moved to
 * the front.
 */
class SweepsFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]) {
    const isSweep = ({ moduleId }: TestSpecification) =>
      /every-route|late-answers|seeded-links|whole\.journey/.test(moduleId);
    return (await super.sort(files)).toSorted((a, b) => Number(isSweep(b)) - Number(isSweep(a)));
  }
}

/** Vitest ignores `--sequence.shuffle.files`, which shows what test files leave behind, beside a sequencer. */
const isShuffled = process.argv.some((word) => word.startsWith('--sequence.shuffle'));

export default defineConfig({
  test: {
    sequence: isShuffled ? {} : { sequencer: SweepsFirst },
    projects: [
      project('logic', 'web', ['{src,server,preview,build}/**/*.test.ts'], plain),
      project('mocks', 'web', ['src/**/*.mock.test.{ts,tsx}'], { isolate: true }),
      ...platforms.map((p) =>
        project(p, p, p === 'web' ? ['src/**/!(*.mock).test.tsx'] : ['src/**/*.all.test.tsx']),
      ),
      whole('native', 'native/**/*.test.ts', 'native/setup.mjs', { setupFiles: ['native/fresh-shop.ts'] }),
      whole('journeys', 'journeys/**/*.journey.ts', 'journeys/harness/setup.ts', {
        // A journey and its browser keep about one core busy. No other tests run beside them.
        maxWorkers: '85%',
        sequence: { groupOrder: 1 },
      }),
    ],
  },
});
