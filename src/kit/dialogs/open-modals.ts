// Alerts aren't listed here: only the user may close them.
const open = new Map<object, () => void>();
let steps: (() => void)[] = [];

/** Registers an open modal and returns the function that unregisters it. `askToClose` calls its `onClose`. */
export function registerModal(askToClose: () => void) {
  const key = {};
  open.set(key, askToClose);
  return () => {
    open.delete(key);
    // Deferred, because another modal may open in the same render.
    void Promise.resolve().then(() => {
      if (open.size) return;
      const due = steps;
      steps = [];
      due.forEach((step) => step());
    });
  };
}

/** Closes every open modal, then runs the callback once. */
export function dispatch(step?: () => void) {
  if (!open.size) return step?.();
  if (step) steps.push(step);
  for (const askToClose of [...open.values()]) askToClose();
}
