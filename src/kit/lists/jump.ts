import type { ScrollEvent, ScrollTarget } from './types';

const TOLERANCE_PX = 1;

/**
 * Repeats a jump whenever the content has grown, until it arrives or the shopper scrolls. Android runs a scroll before
 * the rows that were sent along with it are there, and a long list draws its rows bit by bit.
 */
export class Jump {
  private target?: ScrollTarget;
  private scroll?: (target: ScrollTarget) => void;

  start(target: ScrollTarget, scroll: (target: ScrollTarget) => void) {
    // An animated scroll leads to something that the shopper can see already.
    this.target = target.animated === false ? target : undefined;
    this.scroll = scroll;
    scroll(target);
  }

  grown() {
    if (this.target) this.scroll?.(this.target);
  }

  scrolled({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }: ScrollEvent) {
    const { x = 0, y = 0 } = this.target ?? {};
    const hasArrived =
      Math.abs(contentOffset.x - x) <= TOLERANCE_PX && Math.abs(contentOffset.y - y) <= TOLERANCE_PX;
    const isAtEnd =
      contentOffset.x + layoutMeasurement.width >= contentSize.width - TOLERANCE_PX &&
      contentOffset.y + layoutMeasurement.height >= contentSize.height - TOLERANCE_PX;
    if (hasArrived || !isAtEnd) this.stop();
  }

  stop() {
    this.target = undefined;
  }
}
