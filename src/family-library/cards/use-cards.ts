import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useShell } from '../../kit';
import type { PageType } from '../records';
import { holds, loadWindow, pageNoNeeds, type BookWindow } from './window';

interface Cards {
  /** Undefined until the first response. */
  window?: BookWindow;
  /** The index of the book in view, always inside the window. */
  currentIndex: number;
  /** The latest request; older ones are ignored. `jumpTo` is the book to show when it completes. */
  request?: { pages: readonly number[]; jumpTo?: number; isRestart?: boolean };
  failed?: boolean;
}

/** The card in view and the pages around it. A failed load leaves both as they were. */
export function useCards(pageType: PageType) {
  const { reportFailure } = useShell();
  const [cards, setCards] = useState<Cards>({ currentIndex: 0 });
  const latest = useRef(cards);
  const change = (fields: Partial<Cards>) => setCards((latest.current = { ...latest.current, ...fields }));

  async function load(request: NonNullable<Cards['request']>) {
    change({ request, failed: false });
    try {
      const window = await loadWindow(pageType, request.pages);
      if (latest.current.request !== request) return;
      // The library may have shrunk meanwhile.
      const index = Math.max(Math.min(request.jumpTo ?? latest.current.currentIndex, window.total - 1), 0);
      // Only the first page can tell that the library is empty.
      if (!window.total && request.pages[0] !== 1) await load({ pages: [1], jumpTo: request.jumpTo });
      else if (window.total && !holds(window, index))
        await load({ pages: pageNoNeeds(window, index)!, jumpTo: index });
      else change({ window, currentIndex: index, request: undefined });
    } catch (failure) {
      if (latest.current.request !== request) return;
      change({ request: undefined, failed: true });
      reportFailure(failure);
    }
  }

  function goTo(index: number) {
    const { window, request } = latest.current;
    // During a restart, the window's indexes may be out of date.
    if (!window || request?.isRestart) return;
    const pages = pageNoNeeds(window, index);
    if (!holds(window, index)) return void (pages && load({ pages, jumpTo: index }));
    const isUnderWay = !!pages && request?.jumpTo === undefined && String(request?.pages) === String(pages);
    change({ currentIndex: index, request: isUnderWay ? request : undefined });
    if (pages && !isUnderWay) void load({ pages });
  }

  const restart = () => load({ pages: [1], jumpTo: 0, isRestart: true });
  const start = useEffectEvent(restart);
  useEffect(() => void start(), []);

  const { window, currentIndex, request, failed } = cards;
  return { window, currentIndex, jumpTo: request?.jumpTo, failed, goTo, restart };
}
