/*
 * Joins an opened book, its page view and the user's input into one running reader. Gestures,
 * resizes and outside commands become moves in a single queue, and each move that changes the
 * position comes back through the callback given to `createPages`, which reports it. The first
 * position is shown before gestures and commands are connected.
 */
import type { ChapterJump, ReaderEvent, ReaderViewProps } from '../../src/platform/contracts';
import { openBook } from './book';
import { watchGestures } from './gestures';
import type { Look } from './look';
import { createPages } from './pages';

interface Setup {
  /** The element that receives the gestures. */
  area: HTMLElement;
  /** The element that contains the text. */
  host: HTMLElement;
  file: File | undefined;
  position: ReaderViewProps['source']['position'];
  look: Look;
  report(event: ReaderEvent): void;
  /** Reports the chapter title and the progress, shown above and below the text. */
  onPage(page: { title: string; progress: number }): void;
  /** Aborting closes the book. */
  signal: AbortSignal;
}

export type Engine = Awaited<ReturnType<typeof startEngine>>;

/** Opens a book at a position and reports reading events. Rejects if the file isn't a valid book. */
export async function startEngine({ area, host, file, position, report, onPage, signal, ...setup }: Setup) {
  let { look } = setup;
  if (!file) throw new Error('no such file');
  const book = openBook(new Uint8Array(await file.arrayBuffer()));
  signal.throwIfAborted();
  signal.addEventListener('abort', book.close);

  // `pages` is already assigned whenever this runs, since it needs a loaded part and the first
  // `goTo` comes later.
  const pages = await createPages(host, book, look, () => {
    const now = book.positionAt(pages.offset());
    // The offset is that of the first character shown, so on the last page the computed progress
    // would stay below 1.
    if (pages.isAtEnd()) now.progress = 1;
    onPage({ title: book.chapterAt(pages.offset()).title, progress: now.progress });
    report({ eventType: 'onReadPositionChanged', ...now });
  });

  const { catalog, bookName, complete, weights } = book;
  report({ eventType: 'onBookLoadSuccess', catalog, bookName, complete });
  report({ eventType: 'onChapterWeightChange', catalog: weights });
  const saved = position.href ? book.offsetOf(position.href, position.chapterProgress) : undefined;
  // Falls back to the first readable part if nothing was saved, the chapter is unreadable or the
  // offset lies in an absent part. One exists, because `openBook` throws without pages.
  if (saved === undefined || !(await pages.goTo(saved))) {
    await pages.goTo(book.parts.find((part) => part.content)!.start);
  }

  // Moves are queued, because a part loads asynchronously.
  let moving = Promise.resolve();
  // Only an exact `false` ends the reading; a restyle returns undefined. The catch keeps one
  // failed move from blocking those after it.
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
      // Turning back at the very beginning also yields false, which must not count as the end.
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
      // Looked up when the move runs, not when requested, so two quick calls advance two chapters.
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
        // A catalogue jump goes to the heading. For the first chapter `offsetOf` with 0 would give
        // the cover instead, as its range starts at 0.
        const isFromCatalog = !chapterProgress && progress === undefined;
        const target = isFromCatalog
          ? book.anchorOf(chapterHref)
          : book.offsetOf(chapterHref, chapterProgress);
        if (target !== undefined) enqueue(() => pages.goTo(target));
      },
    },
  };
}
