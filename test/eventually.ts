import { vi } from 'vitest';

/** Repeats a check until it passes. `vi.waitFor` alone gives up after a second, too soon on a busy machine. */
export const eventually = <Result>(check: () => Result | Promise<Result>) => vi.waitFor(check, 15_000);
