import type { Page } from 'playwright-core';

interface Fiber {
  child: Fiber | null;
  sibling: Fiber | null;
  alternate: Fiber | null;
  memoizedProps: unknown;
  stateNode: unknown;
}

declare global {
  interface Window {
    redrawnTexts?: Set<string>;
  }
}

/** Joins React as its developer tools do, and notes the text of every element that is drawn again. Runs in the page. */
function noteRedraws() {
  function visit(fiber: Fiber) {
    const { alternate: before, stateNode } = fiber;
    if (stateNode instanceof Element && before?.memoizedProps !== fiber.memoizedProps)
      window.redrawnTexts?.add(stateNode.textContent);
    // React shares the children of what it has skipped.
    if (fiber.child === before?.child) return;
    for (let child = fiber.child; child; child = child.sibling) visit(child);
  }
  const hook = {
    supportsFiber: true,
    inject: () => 1,
    onCommitFiberRoot: (_: number, { current }: { current: Fiber }) => visit(current),
  };
  Object.assign(window, { __REACT_DEVTOOLS_GLOBAL_HOOK__: hook });
}

/** To be called before the page opens. Its answer gives the texts of all that is drawn while `step` runs. */
export async function watchRedraws(page: Page) {
  await page.addInitScript(noteRedraws);
  return async (step: () => Promise<unknown>) => {
    await page.evaluate(() => void (window.redrawnTexts = new Set()));
    await step();
    return page.evaluate(() => [...window.redrawnTexts!]);
  };
}
