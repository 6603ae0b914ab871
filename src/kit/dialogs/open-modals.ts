// Alerts aren't in here: they are questions of their own, which nobody else may answer.
const open = new Map<object, () => void>();
let steps: (() => void)[] = [];

/** Notes a modal as open until the answered function is called; `askToClose` asks its owner to hide it. */
export function noteOpenModal(askToClose: () => void) {
  const key = {};
  open.set(key, askToClose);
  return () => {
    open.delete(key);
    // One modal may take another's place in the same drawing.
    void Promise.resolve().then(() => {
      if (open.size) return;
      const due = steps;
      steps = [];
      due.forEach((step) => step());
    });
  };
}

/** Closes every open modal, then takes the step, once. */
export function dispatch(step?: () => void) {
  if (!open.size) return step?.();
  if (step) steps.push(step);
  for (const askToClose of [...open.values()]) askToClose();
}
