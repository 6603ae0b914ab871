import { useEffect } from 'react';
import { system } from './system';

type Style = 'default' | 'light-content' | 'dark-content';

/** Browsers draw their own; a preview's phone has one. */
export function StatusBar({ barStyle, hidden = false }: { barStyle?: Style; hidden?: boolean }) {
  useEffect(() => {
    if (barStyle) system('StatusBarManager')?.setStyle(barStyle);
  }, [barStyle]);
  useEffect(() => system('StatusBarManager')?.setHidden(hidden), [hidden]);
  return null;
}
Object.defineProperty(StatusBar, 'currentHeight', {
  get: () => (__PLATFORM__ === 'android' ? system('StatusBarManager')?.HEIGHT : undefined),
});
StatusBar.setBarStyle = (style: Style) => system('StatusBarManager')?.setStyle(style);
StatusBar.setHidden = (hidden: boolean) => system('StatusBarManager')?.setHidden(hidden);
StatusBar.setBackgroundColor = () => {};
StatusBar.setTranslucent = () => {};
