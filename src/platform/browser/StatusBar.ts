import { useLayoutEffect, useState } from 'react';
import { system } from './system';

type Style = 'default' | 'light-content' | 'dark-content';

interface Look {
  barStyle?: Style;
  hidden?: boolean;
}

/** As on phones, a `StatusBar` mounted later overrides the earlier ones until it unmounts. */
const looks = new Map<object, Look>();

function apply() {
  const all = [...looks.values()].reverse();
  system('StatusBarManager')?.setStyle(all.find((look) => look.barStyle)?.barStyle ?? 'default');
  system('StatusBarManager')?.setHidden(all.find((look) => look.hidden !== undefined)?.hidden ?? false);
}

function Bar({ barStyle, hidden }: Look) {
  const [own] = useState({});
  useLayoutEffect(() => {
    looks.set(own, { barStyle, hidden });
    apply();
  }, [own, barStyle, hidden]);
  useLayoutEffect(
    () => () => {
      looks.delete(own);
      apply();
    },
    [own],
  );
  return null;
}

function withStatics() {
  Object.defineProperty(Bar, 'currentHeight', {
    get: () => (__PLATFORM__ === 'android' ? system('StatusBarManager')?.HEIGHT : undefined),
  });
  return Object.assign(Bar, {
    setBarStyle: (style: Style) => system('StatusBarManager')?.setStyle(style),
    setHidden: (hidden: boolean) => system('StatusBarManager')?.setHidden(hidden),
    setBackgroundColor() {},
    setTranslucent() {},
  });
}

/**
 * Styles the simulated phone's status bar in a preview. Marked pure, so that it stays out of the site's first load.
 */
export const StatusBar = /* @__PURE__ */ withStatics();
