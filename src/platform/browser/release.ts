/**
 * A page that was open during a new release still asks for the scripts of its own, which are gone. Then it is loaded
 * anew, and shows again what it showed.
 */
export function followReleases() {
  const own = document.querySelector<HTMLScriptElement>('script[type=module][src]')?.getAttribute('src');
  addEventListener('vite:preloadError', async () => {
    const page = await fetch('/').then(
      (answer) => (answer.ok ? answer.text() : ''),
      () => '',
    );
    if (own && page && !page.includes(own)) location.reload();
  });
}
