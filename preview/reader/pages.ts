import type { Book, Part } from './book';
import { pageCss, type Look } from './look';
import { isText, readRuns, type Run } from './text';

/** The iframe's sandbox blocks a book's scripts; this policy blocks its network requests. */
const POLICY = `default-src 'none'; img-src blob: data:; font-src blob: data:; style-src blob: data: 'unsafe-inline'`;
const RESOURCE_TIMEOUT_MS = 2000;

const once = (target: EventTarget, ...events: string[]) =>
  new Promise((done) => events.forEach((name) => target.addEventListener(name, done, { once: true })));

async function createFrame(host: HTMLElement) {
  const frame = document.createElement('iframe');
  frame.title = '正文';
  frame.tabIndex = -1;
  frame.setAttribute('sandbox', 'allow-same-origin');
  frame.style.cssText = 'display:block;border:0;pointer-events:none';
  frame.srcdoc = `<!doctype html><meta http-equiv="Content-Security-Policy" content="${POLICY}">`;
  host.replaceChildren(frame);
  await once(frame, 'load');
  const page = frame.contentDocument!;
  const sheet = new (frame.contentWindow as typeof window).CSSStyleSheet();
  page.adoptedStyleSheets = [sheet];
  return { frame, page, sheet };
}

/** Waits for pictures, style sheets and fonts, which shift the text and so must load before it is measured. */
async function resourcesOf(page: Document) {
  const coming = [...page.querySelectorAll('link[href], img[src]')].filter(
    (element) => !(element as HTMLImageElement).complete,
  );
  await Promise.all(coming.map((element) => once(element, 'load', 'error')));
  await page.fonts.ready;
}

export type Pages = Awaited<ReturnType<typeof createPages>>;

/**
 * Shows one part of a book at a time. The iframe is as large as the part, in columns or as one long strip,
 * and `host` scrolls it. The position is a character offset, so it survives layout changes.
 */
export async function createPages(host: HTMLElement, book: Book, firstLook: Look, onMove: () => void) {
  const { frame, page, sheet } = await createFrame(host);
  let look = firstLook;
  let part: Part | undefined;
  let runs: Run[] = [];
  let offset = 0;
  /** The last offset that the engine scrolled to, to tell its scrolling from the user's. */
  let placed = 0;

  const pageSize = () => (look.isPaged ? host.clientWidth : host.clientHeight);
  const scrolled = () => (look.isPaged ? host.scrollLeft : host.scrollTop);
  const scrollEnd = () => (look.isPaged ? host.scrollWidth : host.scrollHeight) - pageSize();
  const isAtEdge = (step: 1 | -1) => (step > 0 ? scrolled() >= scrollEnd() - 1 : scrolled() <= 0);
  const partBeside = (step: 1 | -1) => book.parts[book.parts.indexOf(part!) + step];

  /** A character's distance from the start of the iframe, in pixels. */
  function distanceOf(character: number) {
    const run = runs.findLast(({ start }) => start <= character);
    if (!run) return 0;
    const range = page.createRange();
    range.selectNode(run.node);
    if (isText(run.node)) {
      range.setStart(run.node, Math.min(character - run.start, run.node.length - 1));
      range.setEnd(run.node, Math.min(range.startOffset + 80, run.node.length));
    }
    const box =
      [...range.getClientRects()].find(({ width }) => width > 0) ??
      [...run.node.parentElement!.getClientRects()].at(-1);
    return (look.isPaged ? box?.left : box?.top) ?? 0;
  }

  function firstCharacterShown() {
    let [low, high] = [0, part!.length - 1];
    while (low < high) {
      const middle = (low + high) >> 1;
      if (distanceOf(middle) < scrolled() - 1) low = middle + 1;
      else high = middle;
    }
    return part!.start + low;
  }

  function scrollTo(distance: number) {
    const left = Math.floor((distance + 1) / pageSize()) * pageSize();
    host.scrollTo(look.isPaged ? { left, top: 0 } : { left: 0, top: distance });
    placed = scrolled();
  }
  const showOffset = () => scrollTo(offset > part!.start ? distanceOf(offset - part!.start) : 0);

  function layOut() {
    host.style.overflow = look.isPaged ? 'hidden' : 'hidden auto';
    const { clientWidth: width, clientHeight: height } = host;
    Object.assign(frame.style, { width: `${width}px`, height: `${height}px` });
    sheet.replaceSync(pageCss(look, width, height));
    const { scrollWidth, scrollHeight } = page.documentElement;
    if (look.isPaged) frame.style.width = `${Math.ceil(scrollWidth / width) * width}px`;
    else frame.style.height = `${scrollHeight}px`;
  }

  async function load(next: Part) {
    if (next === part) return;
    frame.style.opacity = '0';
    page.documentElement.replaceWith(page.importNode(next.content!(), true));
    await Promise.race([resourcesOf(page), new Promise((done) => setTimeout(done, RESOURCE_TIMEOUT_MS))]);
    part = next;
    layOut();
    runs = readRuns(page.body).runs.filter(
      ({ node }) => (isText(node) ? node.parentElement! : node).getClientRects().length > 0,
    );
    frame.style.opacity = '';
  }

  function recordMove() {
    placed = scrolled();
    offset = firstCharacterShown();
    onMove();
  }
  host.addEventListener('scrollend', () => {
    if (part && !look.isPaged && host.clientHeight > 0 && scrolled() !== placed) recordMove();
  });

  return {
    offset: () => offset,
    isAtEdge,
    isAtEnd: () => !partBeside(1) && isAtEdge(1),
    /** Returns false if the position isn't in the trial. */
    async goTo(target: number) {
      const holder = book.parts.find(({ start, length }) => target < start + length);
      if (!holder?.content) return false;
      await load(holder);
      offset = target;
      showOffset();
      onMove();
      return true;
    },
    /** Returns false at the first or the last readable page. */
    async turn(step: 1 | -1) {
      if (isAtEdge(step)) {
        const next = partBeside(step);
        if (!next?.content) return false;
        await load(next);
        scrollTo(step > 0 ? 0 : scrollEnd());
      } else {
        // In scrolling mode, overlap by one line so that a line cut by the edge is shown again.
        scrollTo(scrolled() + step * (pageSize() - (look.isPaged ? 0 : look.lineHeight)));
      }
      recordMove();
      return true;
    },
    /** Call after the settings or the window's size have changed. */
    restyle(next: Look) {
      look = next;
      if (!part || host.clientWidth === 0) return;
      layOut();
      showOffset();
    },
  };
}
