import { createElement } from 'react';
import { createRoot } from 'react-dom/client';
import { startShop } from './app/start';
import { reloadForMissingScripts } from './platform/browser/missing-scripts';
import { features } from './shop';

reloadForMissingScripts();
createRoot(document.getElementById('root')!).render(createElement(startShop(features)));
