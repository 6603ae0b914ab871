/** A script that fails this soon after a tap was asked for by that tap. */
const TAP_EFFECT_MS = 3000;

/**
 * Loads the page anew, which then shows again what it showed, where nothing else can bring a script that has failed:
 * after a new release the page's own scripts are gone, and many browsers never ask again for one that failed once.
 */
export function reloadForMissingScripts() {
  const own = document.querySelector<HTMLScriptElement>('script[type=module][src]')?.getAttribute('src');
  let hasFailed = false;
  let retriedAt = -Infinity;
  // Only a tap after a failure counts as another try, so a script that is broken for good causes no loop.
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
