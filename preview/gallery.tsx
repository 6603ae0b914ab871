import { createRoot } from 'react-dom/client';
import { KitHost } from '../src/kit';
import Gallery from '../src/kit/gallery/Gallery';

export function startGallery() {
  createRoot(document.getElementById('root')!).render(
    <KitHost>
      <Gallery />
    </KitHost>,
  );
}
