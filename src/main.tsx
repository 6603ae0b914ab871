import { createElement } from 'react';
import { createRoot } from 'react-dom/client';
import { startShop } from './app/start';
import { offlinePicture } from './kit';
import { reloadForMissingScripts } from './platform/browser/missing-scripts';
import { features } from './shop';

const FRAME_TAKEOVER_MS = 500;

reloadForMissingScripts();
if (!('inert' in HTMLElement.prototype))
  void import('./platform/browser/inert').then(({ emulateInert }) => emulateInert());

const start = () => createRoot(document.getElementById('root')!).render(createElement(startShop(features)));
if (parent === window) start();
else {
  // A framed page, such as Alipay's, has led back to the site. The app around the frame (`PageView`) may take the
  // address over; this copy starts only if the frame is still there by then.
  parent.postMessage(JSON.stringify({ navigation: { url: location.href } }), location.origin);
  setTimeout(start, FRAME_TAKEOVER_MS);
}
// This picture has to be in the browser's cache before the network goes.
setTimeout(() => (new Image().src = offlinePicture as string), 1000);
