/** A minimal change emitter. `watch` can be passed to `useSyncExternalStore`. */
export function createWatchers() {
  const watchers = new Set<() => void>();
  return {
    notify: () => watchers.forEach((watcher) => watcher()),
    watch(watcher: () => void) {
      watchers.add(watcher);
      return () => void watchers.delete(watcher);
    },
  };
}
