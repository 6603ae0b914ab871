let current: object | undefined;
let count = 0;
let lastAt = 0;

/** The tap whose handler is running synchronously. Undefined after an `await`, in an effect or in a timer. */
export const currentTap = () => current;

/** The number of taps so far. */
export const tapCount = () => count;

export const msSinceTap = () => Date.now() - lastAt;

export function runAsTap(handler: (() => unknown) | undefined) {
  const outer = current;
  current ??= {};
  count += 1;
  lastAt = Date.now();
  try {
    handler?.();
  } finally {
    current = outer;
  }
}
