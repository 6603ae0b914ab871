/*
 * Runs the real linter once over a temporary file of samples, then works out from its output which
 * lines each rule reported. A rule passes only if those are exactly its own samples.
 */
import { spawnSync } from 'node:child_process';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { expect, it } from 'vitest';

const refused = {
  'old-browsers/features': [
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
  ],
  'dates/no-text': ['new Date(text);', 'Date.parse(text);', 'list.map(Date.parse);'],
};
/**
 * Near misses: a property that isn't called, an instance's `json`, a parameter that hides the
 * global `scheduler`, and dates made without a text.
 */
const allowed = [
  'report.at + 1;',
  'answer.json();',
  '((scheduler) => scheduler.run())();',
  'new Date(2026, month);',
  'new Date();',
];

it('the linter refuses what some engines lack, and nothing that only looks like it', () => {
  const folder = mkdtempSync(join(tmpdir(), 'lint-'));
  // One sample to a line, so the sample at index 0 is reported as `sample.ts:1:`.
  const lines = [...Object.values(refused).flat(), ...allowed];
  // The plugin paths are absolute because the linter runs in the temporary folder.
  const config = {
    jsPlugins: Object.keys(refused).map((rule) => resolve(`build/${rule.split('/')[0]}.mjs`)),
    rules: Object.fromEntries(Object.keys(refused).map((rule) => [rule, 'error'])),
  };
  writeFileSync(join(folder, '.oxlintrc.json'), JSON.stringify(config));
  writeFileSync(join(folder, 'sample.ts'), lines.join('\n'));
  const linter = [resolve('node_modules/oxlint/bin/oxlint'), '--quiet', '--format=unix', '--threads=1'];
  const { stdout } = spawnSync(process.execPath, linter, { cwd: folder, encoding: 'utf8' });
  rmSync(folder, { recursive: true });
  for (const [rule, expected] of Object.entries(refused)) {
    // The output writes `dates/no-text` as `dates(no-text)`, so the brackets are escaped for the
    // pattern.
    const name = rule.replace('/', '\\(') + '\\)';
    const found = lines.filter((_, index) => new RegExp(`sample.ts:${index + 1}:.*${name}`).test(stdout));
    expect(found, rule).toEqual(expected);
  }
});
