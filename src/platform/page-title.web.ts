/*
 * Sets the browser page's title and an optional home-screen icon until the returned function is
 * called.
 */
import type { PageLook } from './page-title-type';

export function showPageAs({ title, icon }: PageLook): () => void {
  const before = document.title;
  document.title = title;
  const link = document.createElement('link');
  if (icon) {
    link.rel = 'apple-touch-icon-precomposed';
    link.href = icon;
    document.head.append(link);
  }
  // Restores the title found at the call, so overlapping calls must be undone in reverse order.
  return () => {
    document.title = before;
    link.remove();
  };
}
