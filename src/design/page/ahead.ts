import { delay } from '../../base/text';
import { loadPage, type LoadedPage, type ShowPage } from './load';

interface Ahead {
  /** What there is to show so far. */
  shown?: LoadedPage;
  /** Hands the load over to the screen, once; later screens load the page again. */
  join: (show: ShowPage) => Promise<void>;
}
const pages = new Map<string, Ahead>();

/** How long a screen waits for its page's data, so that its first render is complete. */
const MAX_WAIT_MS = 200;

/** Loads a page while its screen is still on the way. */
export async function loadAhead(path: string): Promise<void> {
  let tell: ShowPage | undefined;
  const page: Ahead = {
    join: (show) => {
      pages.delete(path);
      tell = show;
      show(page.shown);
      return finished;
    },
  };
  let arrive: () => void;
  const arrived = new Promise<void>((done) => {
    arrive = done;
  });
  const finished = loadPage({ path }, (loaded) => {
    if (loaded) {
      page.shown = loaded;
      arrive();
    }
    tell?.(loaded);
  });
  pages.set(path, page);
  await Promise.race([arrived, finished.catch(() => {}), delay(MAX_WAIT_MS)]);
}

/** The load that waits for a screen. Reading leaves it in place: React may start a first drawing over. */
export const aheadOf = (path: string) => pages.get(path);
