// The least that a page of React and react-native-web costs: a line of text and the picture that its address names.
import { createElement as h } from 'react';
import { createRoot } from 'react-dom/client';
import { Text, View } from 'react-native-web';

const src = new URLSearchParams(location.search).get('picture');
createRoot(document.getElementById('root')).render(
  h(View, null, h(Text, null, 'Norvel书店'), h('img', { src, alt: '', width: 390, height: 390 })),
);
