import { createElement } from 'react';
import { createRoot } from 'react-dom/client';
import { startShop } from './app/start';
import { features } from './shop';

createRoot(document.getElementById('root')!).render(createElement(startShop(features)));
