import { createRoot } from 'react-dom/client';
import { NativeModules } from '../../src/platform/browser/modules';
import { standInViews } from '../../src/platform/browser/views';
import { Device, type Controls, type LogEntry } from '../device';
import { simulations } from '../simulations';
import { turnGuideWithMouse } from './guide-by-mouse';
import { createHost } from './host';
import { swipeWithMouse } from './mouse-swipes';
import { SystemLayer } from './SystemLayer';

/** Each control as a function, such as `device.network('none')`, and the log of module calls. */
export type DeviceHandle = {
  [Name in keyof Controls]: (value: Controls[Name]) => unknown;
} & { log(): readonly LogEntry[] };
declare global {
  interface Window {
    /** For the console and for tests. */
    device?: DeviceHandle;
  }
  interface WindowEventMap {
    /** Passes the device from the iframe to the panel's page. Sent again after each restart. */
    phone: CustomEvent<Device>;
  }
}

export async function startPhone() {
  const host = await createHost();
  const device = new Device(host, simulations);
  Object.assign(NativeModules, device.modules);
  Object.assign(standInViews, device.views);

  window.fetch = (...request) =>
    device.online ? host.fetch(...request) : Promise.reject(new TypeError('Network request failed'));
  window.device = {
    ...Object.fromEntries(Object.entries(device.controls).map(([name, { run }]) => [name, run])),
    log: () => device.log,
  } as DeviceHandle;

  window.parent.dispatchEvent(new CustomEvent('phone', { detail: device }));

  swipeWithMouse();
  turnGuideWithMouse();
  const layer = document.createElement('div');
  document.body.append(layer);
  createRoot(layer).render(<SystemLayer device={device} />);

  // Imported last, because the app reads the native modules while it loads.
  await import('../../src/main');
  device.started();
}
