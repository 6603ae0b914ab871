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
  // A framed page, such as Alipay's, has redirected back to the site. The outer app (`PageView`) may take
  // over the URL; this framed copy starts only if the frame still exists after the timeout.
  parent.postMessage(JSON.stringify({ navigation: { url: location.href } }), location.origin);
  setTimeout(start, FRAME_TAKEOVER_MS);
}
// Preload the offline picture, so that it is cached before the network is lost.
setTimeout(() => (new Image().src = offlinePicture as string), 1000);
