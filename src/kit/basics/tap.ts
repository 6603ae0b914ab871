let current: object | undefined;

/** The tap whose handler is running right now. After an `await`, in an effect or in a timer there is none. */
export const currentTap = () => current;

export function runAsTap(handler: (() => unknown) | undefined) {
  const outer = current;
  current ??= {};
  try {
    handler?.();
  } finally {
    current = outer;
  }
}
