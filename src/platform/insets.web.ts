import { system } from './browser/system';

/** A preview's phone has a status bar, and the iPhone a home indicator. A browser has neither. */
export const insets = {
  top: system('StatusBarManager')?.HEIGHT ?? 0,
  bottom: __PLATFORM__ === 'ios' ? 34 : 0,
};
