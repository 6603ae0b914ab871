/*
 * Runs the real development server as a child process on a free port, finds its address in what it
 * prints, and compares the status codes of paths that must be open or closed.
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { expect, test } from 'vitest';
import { root } from './sources.mjs';

test('the development server hands out what a page needs, and nothing else of the project', async () => {
  const server = spawn(process.execPath, ['build/start.mjs', 'dev'], {
    cwd: root,
    env: { ...process.env, PORT: '0' },
  });
  try {
    let printed = '';
    while (!printed.includes('Back end')) printed += String((await once(server.stdout, 'data'))[0]);
    const [home] = /http:\S+/.exec(printed)!;
    // The paths have no leading slash, because the printed address has to end in one.
    const statusOf = async (path: string) => (await fetch(home + path)).status;
    // Paths under `android/` reach that flavour's own server, which must keep the same limits.
    const [open, closed] = [
      ['', 'src/main.tsx', 'android/preview/main.tsx'],
      ['deployment.example.env', 'android/deployment.example.env?import&raw', 'server/api.ts', '.git'],
    ];
    expect(await Promise.all(open.map(statusOf))).toEqual(open.map(() => 200));
    expect(await Promise.all(closed.map(statusOf))).toEqual(closed.map(() => 403));
  } finally {
    server.kill();
  }
}, 60_000);
