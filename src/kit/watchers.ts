/** Who wants to hear of changes. `watch` fits `useSyncExternalStore`. */
export function createWatchers() {
  const watchers = new Set<() => void>();
  return {
    tell: () => watchers.forEach((watcher) => watcher()),
    watch(watcher: () => void) {
      watchers.add(watcher);
      return () => void watchers.delete(watcher);
    },
  };
}
