/*
 * Runs the real oxlint on a temporary project that loads only the browser feature plugin, then
 * compares the lines it reports with the lines it should report. Each sample takes one line of a
 * single file, so a sample's index tells its line number.
 */
import { spawnSync } from 'node:child_process';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { expect, it } from 'vitest';

const refused = [
  'list?.at(-1);',
  'Object.hasOwn(table, key);',
  'structuredClone(list);',
  'window.requestIdleCallback(draw);',
  'AbortSignal.timeout(100);',
  'text.split(/(?<=。)/);',
  'listener?.(...list, last);',
  'style({ aspectRatio: 1 });',
  "style({ overflow: 'clip' });",
  'css(`main{height:100dvh}`);',
];
const allowed = [
  'report.at + 1;',
  'answer.json();',
  '((scheduler) => scheduler.run())();',
  'Date.parse(text);',
];

it('refuses what the oldest browsers lack, and nothing that only looks like it', () => {
  const folder = mkdtempSync(join(tmpdir(), 'lint-'));
  const lines = [...refused, ...allowed];
  const config = {
    jsPlugins: [resolve('build/old-browsers.mjs')],
    rules: { 'old-browsers/features': 'error' },
  };
  writeFileSync(join(folder, '.oxlintrc.json'), JSON.stringify(config));
  writeFileSync(join(folder, 'sample.ts'), lines.join('\n'));
  const linter = [resolve('node_modules/oxlint/bin/oxlint'), '--quiet', '--format=unix', '--threads=1'];
  const { stdout } = spawnSync(process.execPath, linter, { cwd: folder, encoding: 'utf8' });
  rmSync(folder, { recursive: true });
  expect(lines.filter((_, index) => new RegExp(`sample.ts:${index + 1}:.*lacks`).test(stdout))).toEqual(
    refused,
  );
});
