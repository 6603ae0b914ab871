/** On a wide window the page shows a phone, which is this very page in a frame, and the panel beside it. */
const framed = window.parent !== window;
if (new URLSearchParams(location.search).has('gallery')) {
  // Every control of the kit in its states, with no app around.
  void import('./gallery').then(({ startGallery }) => startGallery());
} else if (!framed && matchMedia('(min-width: 900px)').matches) {
  void import('./panel/start').then(({ startPanel }) => startPanel());
} else {
  void import('./phone/start').then(({ startPhone }) => startPhone());
}

export {};
