/** A script that fails within this time after a tap is taken to have been requested by that tap. */
const TAP_EFFECT_MS = 3000;

/**
 * Reloads the page when that is the only way to recover from a script that failed to load: after a release
 * the old scripts are gone, and many browsers never retry a failed import.
 */
export function reloadForMissingScripts() {
  const own = document.querySelector<HTMLScriptElement>('script[type=module][src]')?.getAttribute('src');
  let hasFailed = false;
  let retriedAt = -Infinity;
  // Only a tap after a failure counts as a retry, so that a permanently broken script causes no reload loop.
  addEventListener('click', () => hasFailed && (retriedAt = performance.now()), true);
  addEventListener('vite:preloadError', async () => {
    const isRetry = performance.now() - retriedAt < TAP_EFFECT_MS;
    hasFailed = true;
    const page = await fetch('/', { cache: 'no-store' }).then(
      (answer) => (answer.ok ? answer.text() : ''),
      () => '',
    );
    if (own && page && (isRetry || !page.includes(own))) location.reload();
  });
}
