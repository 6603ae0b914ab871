// The baseline: a minimal React and react-native-web page, with a line of text and the picture named in its
// URL.
import { createElement as h } from 'react';
import { createRoot } from 'react-dom/client';
import { Text, View } from 'react-native-web';

const src = new URLSearchParams(location.search).get('picture');
createRoot(document.getElementById('root')).render(
  h(View, null, h(Text, null, 'Norvel书店'), h('img', { src, alt: '', width: 390, height: 390 })),
);
