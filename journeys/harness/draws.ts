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

/**
 * Hooks into React as its developer tools do, and records the text of every re-rendered element. Runs in the
 * page.
 */
function recordRedraws() {
  function visit(fiber: Fiber) {
    const { alternate: before, stateNode } = fiber;
    if (stateNode instanceof Element && before?.memoizedProps !== fiber.memoizedProps)
      window.redrawnTexts?.add(stateNode.textContent);
    // React reuses the children of a fiber that it skipped.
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

/**
 * Call before the page opens. The returned function gives the texts of everything re-rendered while `step`
 * runs.
 */
export async function watchRedraws(page: Page) {
  await page.addInitScript(recordRedraws);
  return async (step: () => Promise<unknown>) => {
    await page.evaluate(() => void (window.redrawnTexts = new Set()));
    await step();
    return page.evaluate(() => [...window.redrawnTexts!]);
  };
}
