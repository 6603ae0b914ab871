import { execFileSync, spawnSync } from 'node:child_process';
import { accessSync, constants, existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

// The headless shell comes first: it uses far less CPU.
const names = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'chrome',
];
const apps = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
];

function isProgram(file) {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}

/** The browser of the journeys: CHROMIUM, else the first one on the PATH. */
export function findChromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  const folders = (process.env.PATH ?? '').split(delimiter);
  return [...names.flatMap((name) => folders.map((folder) => join(folder, name))), ...apps].find(isProgram);
}

/** Without a Chinese font, pages show boxes and text widths differ. Can't be checked without fontconfig. */
function hasChineseFont() {
  const { stdout, error } = spawnSync('fc-list', [':lang=zh', 'family'], { encoding: 'utf8' });
  return error ? process.platform !== 'linux' : stdout.trim() !== '';
}

/** Installs what is missing if possible, or else prints what to do. */
export function provideChromium() {
  const wanted = [];
  if (!findChromium()) wanted.push('chromium-headless-shell');
  if (!hasChineseFont()) wanted.push('fonts-noto-cjk');
  if (wanted.length === 0) return;
  if (existsSync('/usr/bin/apt-get') && process.getuid?.() === 0) {
    console.log(`Installing ${wanted.join(' and ')}…`);
    const options = {
      stdio: ['ignore', 'ignore', 'inherit'],
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    };
    try {
      execFileSync('apt-get', ['update', '-qq'], options);
      execFileSync('apt-get', ['install', '-y', '-qq', '--no-install-recommends', ...wanted], options);
    } catch {
      console.error(`apt-get could not install ${wanted.join(' and ')}.`);
    }
  }
  if (!findChromium()) {
    throw new Error(
      'The browser journeys need Chromium or Chrome: install it, or name its program in CHROMIUM.',
    );
  }
  if (!hasChineseFont()) console.error('No Chinese font is installed: screenshots will show boxes for text.');
}
