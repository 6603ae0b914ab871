/*
 * Keeps the reader's settings and derives from them the look that the reader view draws. The
 * setters go through change, which merges the new values, recomputes the look and stores the
 * settings; views pick up the look through the device's watch function.
 */
import { useSyncExternalStore } from 'react';
import type { ReaderSettings, ReaderStyleTable, ReaderViewProps } from '../../src/platform/contracts';
import type { Simulate } from '../device';
import { defaultSettings, lookOf } from '../reader/look';
import { ReaderView } from '../reader/ReaderView';

const reader: Simulate = (device) => {
  const settings = device.keep('reader settings', defaultSettings);
  const unit = device.platform === 'android' ? 16 : 1;
  let table: ReaderStyleTable | undefined;
  let look = lookOf(settings.get(), table, unit);

  function change(changed: Partial<ReaderSettings>) {
    const next = { ...settings.get(), ...changed };
    // Replaced before the settings are stored, so a watcher that the store notifies already reads
    // the new look.
    look = lookOf(next, table, unit);
    settings.set(next);
  }

  function RCTReaderView(props: ReaderViewProps) {
    // The snapshot must stay the same object between changes, or React would keep rendering; hence
    // the look is cached.
    return <ReaderView {...props} device={device} look={useSyncExternalStore(device.watch, () => look)} />;
  }

  return {
    views: { RCTReaderView },
    modules: {
      Reader: {
        getReaderConfig: (callback) => queueMicrotask(() => callback(settings.get())),
        initCSS(next) {
          table = next;
          // An empty change recomputes the look with the new table.
          change({});
        },
        setNightMode: (nightMode) => change({ nightMode }),
        setFontSize: (fontSizeClass) => change({ fontSizeClass }),
        setBackgroundColor: (backgroundClass) => change({ backgroundClass, nightMode: false }),
        setFontFamily: (fontClass) => change({ fontClass }),
        changeDirection: (direction) => change({ direction }),
        setLineHeight: (lineHeight) => change({ lineHeight }),
        setHorizontalPadding: (horizontalPadding) => change({ horizontalPadding }),
      },
    },
  };
};
export default reader;
