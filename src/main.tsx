import { createElement } from 'react';
import { createRoot } from 'react-dom/client';
import { startShop } from './app/start';
import { offlinePicture } from './kit';
import { reloadForMissingScripts } from './platform/browser/missing-scripts';
import { features } from './shop';

reloadForMissingScripts();
if (!('inert' in HTMLElement.prototype))
  void import('./platform/browser/inert').then(({ emulateInert }) => emulateInert());
createRoot(document.getElementById('root')!).render(createElement(startShop(features)));
// This picture has to be in the browser's cache before the network goes.
setTimeout(() => (new Image().src = offlinePicture as string), 1000);
