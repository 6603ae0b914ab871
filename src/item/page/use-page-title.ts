import { useLayoutEffect } from 'react';
import { formatCdn, useIsFocused } from '../../app/hub';
import { showPageAs } from '../../platform/page-title';

export const getSeoTitle = (name: string, kind: string) =>
  kind === 'item' ? `${name} 【正版图书 折扣 优惠 详情 书评 试读】-Norvel书店网上商城` : name;

/** The browser's title and its home-screen icon are the item's while it is on the screen. */
export function usePageTitle(name: string | undefined, picture = '') {
  const isFocused = useIsFocused();
  // A layout effect: it ends when another screen covers this one.
  useLayoutEffect(() => {
    if (!isFocused) return undefined;
    return showPageAs({
      title: getSeoTitle(name ?? '', 'item'),
      icon: picture && formatCdn(picture, 180, 180),
    });
  }, [isFocused, name, picture]);
}
