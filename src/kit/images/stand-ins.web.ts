/*
 * Builds the two placeholder pictures when the module loads, each as an SVG data URI from one
 * shared template and its own path in a 256-unit view box. A path goes in as it stands, so it must
 * stay free of single quotes, which would end the attribute, and of `#` and `%`, which a URI would
 * need escaped.
 */
import type { ImageSourcePropType } from 'react-native';

// Inline SVG, so that the two placeholders add almost nothing to the first load.
const drawing = (path: string) =>
  `data:image/svg+xml,%3Csvg xmlns='http://www.w3.org/2000/svg' width='40' height='40' viewBox='0 0 256 256'%3E%3Cpath fill='%23D0D0D0' d='${path}'/%3E%3C/svg%3E` as ImageSourcePropType;

export const loadingPicture = drawing(
  'M232 48h-72a40 40 0 0 0-32 16 40 40 0 0 0-32-16h-72a8 8 0 0 0-8 8v144a8 8 0 0 0 8 8h72a24 24 0 0 1 24 24 8 8 0 0 0 16 0 24 24 0 0 1 24-24h72a8 8 0 0 0 8-8v-144a8 8 0 0 0-8-8m-136 144h-64v-128h64a24 24 0 0 1 24 24v112a40 40 0 0 0-24-8m128 0h-64a40 40 0 0 0-24 8v-112a24 24 0 0 1 24-24h64z',
);
export const notFoundPicture = drawing(
  'M216 40h-176a16 16 0 0 0-16 16v144a16 16 0 0 0 16 16h64a8 8 0 0 0 8-5l14-45 37-15a8 8 0 0 0 4-4l15-37 45-14a8 8 0 0 0 5-8v-32a16 16 0 0 0-16-16m-104 117l-14 43h-58v-28l52-52 30 30-5 3a8 8 0 0 0-5 4m104-75l-43 14a8 8 0 0 0-4 5l-15 37-15 6-36-35a16 16 0 0 0-22 0l-41 40v-93h176z m13 33a8 8 0 0 0-8-1l-23 8a8 8 0 0 0-5 5l-15 35-35 15a8 8 0 0 0-5 5l-8 23a8 8 0 0 0 8 11h78a16 16 0 0 0 16-16v-78a8 8 0 0 0-3-7z m-13 85h-67l3-10 36-14a8 8 0 0 0 4-4l14-36 10-3z',
);
