import { chromium } from 'playwright-core';
import type { TestProject } from 'vitest/node';
import { build } from '../../build/build.mjs';
import { findChromium } from '../../build/chromium.mjs';

declare module 'vitest' {
  interface ProvidedContext {
    /** Where the one browser of all journeys listens. */
    browser: string;
  }
}

export default async function setup(project: TestProject) {
  await build();
  const server = await chromium.launchServer({
    executablePath: findChromium(),
    args: ['--disable-dev-shm-usage', '--disable-gpu', '--lang=zh-CN'],
  });
  project.provide('browser', server.wsEndpoint());
  return () => server.close();
}
