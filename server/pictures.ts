/*
 * Answers requests for item pictures and bare covers with SVG drawn on the spot. A route finds the
 * item by the number at the start of the file name, pairs its content with a natural size, and
 * passes both to one function that applies the requested size and the caching header. An item that
 * is not found stays undefined along the way and becomes a 404 there.
 */
import { findItem, type Item } from './catalogue';
import { Refusal, Reply } from './core/answer';
import type { Call } from './core/call';
import { defineRoutes } from './core/router';
import { bareCover, bookPicture } from './pictures/books';
import { coursePicture, goodsPicture } from './pictures/goods';
import { pageHeight, pageWidth } from './pictures/layouts';
import { readWish, sizeFor } from './pictures/resize';

interface Drawing {
  width: number;
  height: number;
  content: string;
}

function picture(call: Call<never>, drawing: Drawing | undefined): Reply {
  if (!drawing) throw new Refusal(404, '图片不存在');
  // Only the outer width and height follow the request; the viewBox keeps the drawing's own size,
  // so the content needs no new coordinates.
  const { width, height, aspect } = sizeFor(drawing, readWish(call.query['x-oss-process']));
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${drawing.width} ${drawing.height}" preserveAspectRatio="${aspect}">${drawing.content}</svg>`;
  return new Reply('image/svg+xml', svg, 200, { 'cache-control': 'public, max-age=86400' });
}

const pictureOf = (item: Item): Drawing => {
  // The course check comes first, so an item with a course type gets the wide picture whatever its
  // `type` is.
  if (item.courseType) return { width: 1000, height: 584, content: coursePicture(item) };
  const content = item.type === 2 || item.type === 3 ? bookPicture(item) : goodsPicture(item);
  return { width: 800, height: 800, content };
};

/** `111101.png` → its item. The ending only tells the app which format to ask for. */
const itemIn = (file: string) => findItem(parseInt(file, 10));

export const routes = defineRoutes({
  'GET /picture/item/:file': (call) => {
    const item = itemIn(call.params.file);
    return picture(call, item && pictureOf(item));
  },
  'GET /picture/cover/:file': (call) => {
    const item = itemIn(call.params.file);
    return picture(call, item && { width: pageWidth, height: pageHeight, content: bareCover(item) });
  },
});
