// oxlint-disable-next-line unicorn/require-module-specifiers -- only a module can add to another
export {};

declare module '../app/registry' {
  interface Parts {
    EbookItemWrapIndex: {};
  }
  interface Modules {
    /** Deletes the downloaded books of all users on the device. Reading positions are kept. */
    ebookCacheCleaner: () => Promise<true>;
  }
}
