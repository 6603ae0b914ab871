/** A minimal change emitter. `watch` can be passed to `useSyncExternalStore`. */
export function createWatchers() {
  const watchers = new Set<() => void>();
  return {
    // A watcher may end its watch, or begin another, while it is told.
    notify: () => [...watchers].forEach((watcher) => watcher()),
    watch(watcher: () => void) {
      watchers.add(watcher);
      return () => void watchers.delete(watcher);
    },
    isWatched: () => watchers.size > 0,
  };
}
