// oxlint-disable-next-line unicorn/require-module-specifiers -- only a module can add to another
export {};

declare module '../app/registry' {
  interface Parts {
    /** Pickup codes, by order id. */
    SweepCode: { data: Readonly<Record<string, string>> };
  }
}
