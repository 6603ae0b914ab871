import { createRoot } from 'react-dom/client';
import { KitHost } from '../src/kit';
import Gallery from '../src/kit/gallery/Gallery';
import { swipeWithMouse } from './phone/mouse-swipes';

export function startGallery() {
  swipeWithMouse();
  createRoot(document.getElementById('root')!).render(
    <KitHost>
      <Gallery />
    </KitHost>,
  );
}
