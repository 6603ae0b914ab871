import { useLayoutEffect, useRef } from 'react';
import { lastOf } from '../../base/arrays';
import { releasePage } from '../dialogs/Toast';
import type { MainRegionProps } from './MainRegion.native';

/** The focus isn't moved on the site's first page. */
let isFirstPage = true;

/** Focuses the first control after the page's largest scrolling area: the bottom bar's, or else the last one. */
function skipContent(main: HTMLElement) {
  const area = (element: Element) => element.clientWidth * element.clientHeight;
  const [content = main] = [...main.querySelectorAll('div')]
    .filter((element) => /auto|scroll/.test(getComputedStyle(element).overflowY))
    .sort((a, b) => area(b) - area(a));
  const controls = [...document.querySelectorAll<HTMLElement>('[tabindex="0"],input,textarea')].filter(area);
  const next = controls.find(
    (control) => content.compareDocumentPosition(control) === Node.DOCUMENT_POSITION_FOLLOWING,
  );
  (next ?? lastOf(controls))?.focus();
}

/**
 * The `<main>` around each screen. It takes the focus when the screen comes to the front; after Back, the
 * control that last had the focus gets it again. Its styles are in `page-css.ts`.
 */
export function MainRegion({ isActive, heading, children }: MainRegionProps) {
  const main = useRef<HTMLElement>(null);
  const lastFocused = useRef<HTMLElement>(null);
  useLayoutEffect(() => {
    if (!isActive) return undefined;
    // Waits a frame, so that a sheet that opened this screen has closed and the page is no longer inert.
    const frame = requestAnimationFrame(() => {
      for (const target of isFirstPage ? [] : [lastFocused.current, main.current])
        if (!main.current?.contains(document.activeElement)) target?.focus({ preventScroll: true });
      isFirstPage = false;
    });
    return () => {
      cancelAnimationFrame(frame);
      releasePage();
    };
  }, [isActive]);
  return (
    // oxlint-disable-next-line jsx-a11y/no-noninteractive-element-interactions -- only tracks the focus
    <main
      ref={main}
      tabIndex={-1}
      data-main
      // Remembers only pressables: restoring the focus to a text field would open the keyboard.
      onFocus={({ target }) => (lastFocused.current = target.dataset.press ? target : null)}
    >
      {heading && <HiddenHeading>{heading}</HiddenHeading>}
      <button type="button" data-skip onClick={() => skipContent(main.current!)}>
        跳到页面底部
      </button>
      {children}
    </main>
  );
}

/** A page's heading for screen readers only. */
export const HiddenHeading = ({ children }: { children: string }) => <h1 data-unseen>{children}</h1>;
