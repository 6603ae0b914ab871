/*
 * Drives the e-book reader and reads back what it shows. Steps go through `sheetOf`, which matches
 * the sheet only when it isn't busy, so taps wait for the layout. The last two functions digest
 * the files on the phone and on the server in the same form, base64 of SHA-1, so that they can be
 * compared.
 */
import { createHash } from 'node:crypto';
import { itemNamed } from '../../server/catalogue';
import type { Shopper } from './shopper';

export const ebookPath = (name: string) => `/items/${itemNamed(name, 3).id}`;

const sheetOf = ({ page }: Shopper) => page.locator('[aria-label="书页"][aria-busy="false"]');

/** Waits for the book's page, and dismisses the first-use hint. */
export async function startReading(shopper: Shopper, isFirstTime = true) {
  if (isFirstTime) await shopper.tap(/知道了/);
  await sheetOf(shopper).waitFor();
}

/**
 * The points suit a sheet about 390 px wide: its middle, and 20 px from either edge.
 */
export const tapPage = (shopper: Shopper, where: 'left' | 'middle' | 'right') =>
  sheetOf(shopper).tap({ position: { x: { left: 20, middle: 195, right: 370 }[where], y: 300 } });

export async function openPanel(shopper: Shopper, name: '目录' | '进度' | '设置') {
  await tapPage(shopper, 'middle');
  await shopper.tap(name);
}

/** The text visible in the window. */
export const shownText = (shopper: Shopper) =>
  sheetOf(shopper)
    .locator('iframe')
    .evaluate(async (frame: HTMLIFrameElement) => {
      // Hidden while another part of the book is laid out.
      while (frame.style.opacity === '0') await new Promise(requestAnimationFrame);
      // The parent scrolls the frame, so a character's place in the window is its place in the
      // frame less the scroll offset: left 800 at scrollLeft 780 gives x = 20, which is visible.
      const { scrollLeft, scrollTop, clientWidth, clientHeight } = frame.parentElement!;
      const page = frame.contentDocument!;
      const walker = page.createTreeWalker(page.body, NodeFilter.SHOW_TEXT);
      const range = page.createRange();
      let text = '';
      for (let node; (node = walker.nextNode() as Text | null);) {
        // Goes character by character, since one text node can run over several pages.
        for (let index = 0; index < node.length; index++) {
          range.setStart(node, index);
          range.setEnd(node, index + 1);
          const { left, top, width } = range.getBoundingClientRect();
          const [x, y] = [left - scrollLeft, top - scrollTop];
          if (width > 0 && x >= 0 && x < clientWidth && y > -2 && y < clientHeight) text += node.data[index];
        }
      }
      return text;
    });

/** Turns a page, and resolves with the new one's text. */
export async function turn(shopper: Shopper, where: 'left' | 'right' = 'right') {
  // Must be read before the tap, to tell the new page from the old. The loop has no end of its
  // own, so a further page with different text has to exist.
  const before = await shownText(shopper);
  await tapPage(shopper, where);
  for (;;) {
    const text = await shownText(shopper);
    if (text !== before) return text;
  }
}

/** The digests of all files on the simulated phone. */
export const filesOnPhone = ({ page }: Shopper, platform: string) =>
  page.evaluate(async (name) => {
    const result = <T>(request: IDBRequest<T>) =>
      new Promise<T>((done) => request.addEventListener('success', () => done(request.result)));
    const database = await result(indexedDB.open(name));
    const files: File[] = await result(database.transaction('files').objectStore('files').getAll());
    const digests = files.map(async (file) => crypto.subtle.digest('SHA-1', await file.arrayBuffer()));
    return (await Promise.all(digests)).map((digest) =>
      btoa(String.fromCodePoint(...new Uint8Array(digest))),
    );
  }, `${platform}-files`);

/** The digest of the server's file. */
export async function fileOnServer({ page }: Shopper, name: string, kind: 'whole' | 'trial') {
  const address = new URL(`/ebook-files/${itemNamed(name, 3).id}/1/${kind}.epub`, page.url());
  const answer = await page.request.get(address.href);
  return createHash('sha1')
    .update(await answer.body())
    .digest('base64');
}
