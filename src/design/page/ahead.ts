import { delay } from '../../app/hub';
import { loadDesignPage, type LoadedPage, type ShowPage } from './load';

interface PreloadedPage {
  /** The page as loaded so far. */
  shown?: LoadedPage;
  /** Hands the load over to the screen, once; later screens load the page again. */
  join: (show: ShowPage) => Promise<void>;
}
const pages = new Map<string, PreloadedPage>();

/** How long a screen waits for its page's data, so that its first render is complete. */
const MAX_WAIT_MS = 200;

/** Starts loading a page's data while its screen's chunk is still loading. */
export async function loadAhead(path: string): Promise<void> {
  let listener: ShowPage | undefined;
  let hasFailed = false;
  const page: PreloadedPage = {
    join: (show) => {
      pages.delete(path);
      // There may be a network by now.
      if (hasFailed) return loadDesignPage({ path }, show);
      listener = show;
      show(page.shown);
      return finished;
    },
  };
  let arrive: () => void;
  const arrived = new Promise<void>((done) => {
    arrive = done;
  });
  const finished = loadDesignPage({ path }, (loaded) => {
    if (loaded) {
      page.shown = loaded;
      arrive();
    }
    listener?.(loaded);
  });
  pages.set(path, page);
  const failed = finished.catch(() => {
    hasFailed = true;
  });
  await Promise.race([arrived, failed, delay(MAX_WAIT_MS)]);
}

/** The preloaded page, if any. Reading doesn't remove it, since React may restart a first render. */
export const aheadOf = (path: string) => pages.get(path);
