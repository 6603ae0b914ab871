/** A wide window shows the panel beside a phone. The phone is this same page, loaded in an iframe. */
const framed = window.parent !== window;
if (new URLSearchParams(location.search).has('gallery')) {
  // The gallery of the kit's controls, without the app.
  void import('./gallery').then(({ startGallery }) => startGallery());
} else if (!framed && matchMedia('(min-width: 900px)').matches) {
  void import('./panel/start').then(({ startPanel }) => startPanel());
} else {
  void import('./phone/start').then(({ startPhone }) => startPhone());
}

export {};
