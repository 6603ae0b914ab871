// The lint rule for which folders may import which. See "Rooms" in ARCHITECTURE.md.
import { readFileSync } from 'node:fs';
import { dirname, posix, relative, resolve, sep } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = fileURLToPath(new URL('..', import.meta.url));

/**
 * Each layer may import those before it. Every other folder of `src/` is a feature, and may import them all.
 */
const layers = ['platform', 'base', 'kit', 'app'];
const heightOf = (room) => (layers.includes(room) ? layers.indexOf(room) : layers.length);

/** What the hub passes on: file → its names, or undefined for all of them. */
const passedOn = new Map(
  [...readFileSync(`${root}src/app/hub.ts`, 'utf8').matchAll(/^export (?:\*|\{([^}]*)\}) from '(.+)'/gm)].map(
    ([, names, path]) => [posix.join('src/app', path), names?.match(/\w+/g)],
  ),
);
const isInHub = (target, names) =>
  passedOn.has(target) && names.some((name) => passedOn.get(target)?.includes(name) ?? true);

/**
 * Why `file` may not import these names from `target`, or undefined if it may. Both paths are relative to the project
 * root.
 */
export function violationOf(file, target, names = []) {
  const [top, from, ...inside] = file.split('/');
  // Exempt: the files directly in src/ and the landing script, which assemble the app, and tests and tools.
  if (top !== 'src' || !inside.length || from === 'landing' || /\.(test\.tsx?|mjs)$/.test(file))
    return undefined;
  const [targetTop, to, ...rest] = target.split('/');
  const entry = rest.join('/');
  if (targetTop !== 'src') return `The app ships without ${targetTop}/.`;
  if (/^(shop|main)(\.tsx?)?$/.test(to)) return 'Only the start of the app knows all features.';
  if (from === 'app' && to === 'app' && entry === 'hub')
    return 'The hub is for features: import the file itself.';
  if (from === to) return undefined;
  if (heightOf(to) > heightOf(from)) return `${from}/ may not know ${to}/, except by \`import type\`.`;
  if (heightOf(from) === layers.length && isInHub(target, names))
    return 'Take it from app/hub.ts, the one door to the shell.';
  if (layers.includes(to) || entry === '' || entry === 'index') return undefined;
  return `Reach ${to}/ through its index.ts, by \`import type\`, by a registered name or by an action.`;
}

const fromRoot = (path) => relative(root, path).replaceAll(sep, '/');

const imports = {
  create(context) {
    function check({ source, importKind, exportKind, specifiers = [] }) {
      const path = source?.value;
      if (typeof path !== 'string' || !path.startsWith('.') || (importKind ?? exportKind) === 'type') return;
      const message = violationOf(
        fromRoot(context.filename),
        fromRoot(resolve(dirname(context.filename), path)),
        specifiers.flatMap((one) => (one.imported && one.importKind !== 'type' ? [one.imported.name] : [])),
      );
      if (message) context.report({ node: source, message });
    }
    return {
      ImportDeclaration: check,
      ImportExpression: check,
      ExportNamedDeclaration: check,
      ExportAllDeclaration: check,
    };
  },
};

export default { meta: { name: 'walls' }, rules: { imports } };
