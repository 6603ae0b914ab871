import { createElement } from 'react';
import { createRoot } from 'react-dom/client';
import { startShop } from './app/start';
import { followReleases } from './platform/browser/release';
import { features } from './shop';

followReleases();
createRoot(document.getElementById('root')!).render(createElement(startShop(features)));
