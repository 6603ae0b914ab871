import type { OpenTabs } from './open-tabs-type';

// The previews share an origin with the mobile site.
const lockName = (name: string) => `${__PLATFORM__}:${name}`;
/** Missing in older browsers, and on a page without HTTPS. */
const locks = (globalThis.navigator as Partial<Navigator> | undefined)?.locks;

export const openTabs: OpenTabs = {
  hold(name) {
    let release = () => {};
    const released = new Promise<void>((resolve) => (release = resolve));
    void locks?.request(lockName(name), { mode: 'shared' }, () => released);
    return release;
  },
  async isHeld(name) {
    if (!locks) return true;
    const { held = [] } = await locks.query();
    return held.some((lock) => lock.name === lockName(name));
  },
};
