// The opening guide takes only swipes and doesn't say so. In the previews a click or the wheel turns it too.

/** A wheel sends many events for one movement. After this long a pause, the next one turns a page again. */
const WHEEL_PAUSE_MS = 300;

/** The guide's carousel, if the event happened in it. */
function guideOf({ target }: Event) {
  const carousel = target instanceof Element ? target.closest('[role=group]') : null;
  return carousel?.querySelector('[aria-label=进入商城]') ? carousel : undefined;
}

function turn(guide: Element, pages: number) {
  const page = Math.round(guide.scrollLeft / guide.clientWidth) + pages;
  // Not `scrollTo`, which react-native-web replaces with its own on this element.
  guide.scroll({ left: page * guide.clientWidth, behavior: 'smooth' });
}

export function turnGuideWithMouse() {
  let lastWheel = -Infinity;
  addEventListener('click', (event) => {
    const guide = guideOf(event);
    if (guide && event.pointerType === 'mouse') turn(guide, 1);
  });
  addEventListener(
    'wheel',
    (event) => {
      const guide = guideOf(event);
      // Horizontal scrolling is left to the browser.
      if (!guide || Math.abs(event.deltaY) <= Math.abs(event.deltaX)) return;
      if (event.timeStamp - lastWheel > WHEEL_PAUSE_MS) turn(guide, Math.sign(event.deltaY));
      lastWheel = event.timeStamp;
    },
    true,
  );
}
