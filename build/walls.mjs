// The lint rule for which folders may import which. See "Rooms" in ARCHITECTURE.md.
import { dirname, relative, resolve, sep } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = fileURLToPath(new URL('..', import.meta.url));

/**
 * Each layer may import those before it. Every other folder of `src/` is a feature, and may import them all.
 */
const layers = ['platform', 'base', 'kit', 'app'];
const heightOf = (room) => (layers.includes(room) ? layers.indexOf(room) : layers.length);

/** Why `file` may not import `target`, or undefined if it may. Both paths are relative to the project root. */
export function violationOf(file, target) {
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
  if (layers.includes(to) || entry === '' || entry === 'index') return undefined;
  return `Reach ${to}/ through its index.ts, by \`import type\`, by a registered name or by an action.`;
}

const fromRoot = (path) => relative(root, path).replaceAll(sep, '/');

const imports = {
  create(context) {
    function check({ source, importKind, exportKind }) {
      const path = source?.value;
      if (typeof path !== 'string' || !path.startsWith('.') || (importKind ?? exportKind) === 'type') return;
      const message = violationOf(
        fromRoot(context.filename),
        fromRoot(resolve(dirname(context.filename), path)),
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
