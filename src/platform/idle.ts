type Idle = (task: () => void, options?: { timeout: number }) => number;
const idle = (globalThis as { requestIdleCallback?: Idle }).requestIdleCallback;

/** Defers a task until the app is idle, for at most a second. */
export const whenIdle = (task: () => void) => {
  if (idle) idle(task, { timeout: 1000 });
  else setTimeout(task, 50);
};
