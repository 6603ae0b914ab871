type Idle = (task: () => void, options?: { timeout: number }) => number;
const idle = (globalThis as { requestIdleCallback?: Idle }).requestIdleCallback;

/** Puts work off until drawing and touches leave room for it, for a second at most. */
export const whenIdle = (task: () => void) => {
  if (idle) idle(task, { timeout: 1000 });
  else setTimeout(task, 50);
};
