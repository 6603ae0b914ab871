import { createRoot } from 'react-dom/client';
import { startShop } from './app/start';
import { features } from './shop';

const Shop = startShop(features);
createRoot(document.getElementById('root')!).render(<Shop />);
