import type { ChapterJump, ReaderEvent, ReaderViewProps } from '../../src/platform/contracts';
import { openBook } from './book';
import { watchGestures } from './gestures';
import type { Look } from './look';
import { createPages } from './pages';

interface Setup {
  /** Takes the gestures. */
  area: HTMLElement;
  /** Holds the text. */
  host: HTMLElement;
  file: File | undefined;
  position: ReaderViewProps['source']['position'];
  look: Look;
  report(event: ReaderEvent): void;
  /** For the lines above and below the text. */
  onPage(page: { title: string; progress: number }): void;
  /** Closes the book. */
  signal: AbortSignal;
}

export type Engine = Awaited<ReturnType<typeof startEngine>>;

/** Opens a book at a position and reports what its reader does. Rejects when the file is no book. */
export async function startEngine({ area, host, file, position, report, onPage, signal, ...setup }: Setup) {
  let { look } = setup;
  if (!file) throw new Error('no such file');
  const book = openBook(new Uint8Array(await file.arrayBuffer()));
  signal.throwIfAborted();
  signal.addEventListener('abort', book.close);

  const pages = await createPages(host, book, look, () => {
    const now = book.positionAt(pages.offset());
    if (pages.isAtEnd()) now.progress = 1;
    onPage({ title: book.chapterAt(pages.offset()).title, progress: now.progress });
    report({ eventType: 'onReadPositionChanged', ...now });
  });

  const { catalog, bookName, complete, weights } = book;
  report({ eventType: 'onBookLoadSuccess', catalog, bookName, complete });
  report({ eventType: 'onChapterWeightChange', catalog: weights });
  const saved = position.href ? book.offsetOf(position.href, position.chapterProgress) : undefined;
  if (saved === undefined || !(await pages.goTo(saved))) {
    await pages.goTo(book.parts.find((part) => part.content)!.start);
  }

  // Moves wait for each other, since a part takes a moment to load.
  let moving = Promise.resolve();
  function enqueue(move: () => Promise<boolean> | boolean | void) {
    moving = moving
      .then(async () => {
        if (!signal.aborted && (await move()) === false) report({ eventType: 'onReadEnd' });
      })
      .catch(() => report({ eventType: 'onChapterLoadFailed' }));
  }
  function restyle(next: Look) {
    look = next;
    enqueue(() => pages.restyle(next));
  }

  watchGestures(
    area,
    {
      isPaged: () => look.isPaged,
      isAtEdge: pages.isAtEdge,
      turn: (step) => enqueue(async () => (await pages.turn(step)) || step < 0),
      showMenu: () => report({ eventType: 'onScreenTopTouch' }),
    },
    signal,
  );
  const resizes = new ResizeObserver(() => restyle(look));
  resizes.observe(host);
  signal.addEventListener('abort', () => resizes.disconnect());

  const stepChapter = (step: 1 | -1) =>
    enqueue(() => {
      const chapter = book.neighbour(pages.offset(), step);
      if (chapter) return pages.goTo(chapter.anchor);
      return step > 0 ? false : pages.goTo(0);
    });

  return {
    restyle,
    commands: {
      nextChapter: () => stepChapter(1),
      lastChapter: () => stepChapter(-1),
      setChapterProgress({ chapterHref, chapterProgress, progress }: ChapterJump) {
        const isFromCatalog = !chapterProgress && progress === undefined;
        const target = isFromCatalog
          ? book.anchorOf(chapterHref)
          : book.offsetOf(chapterHref, chapterProgress);
        if (target !== undefined) enqueue(() => pages.goTo(target));
      },
    },
  };
}
