/*
 * Answers picture requests with SVG markup. A handler reads an id, a number or a name from the
 * file name, finds what it refers to, and hands a drawing with its natural size to picture(),
 * which applies the resize option from the query and wraps the markup in an svg element. Something
 * not found travels as undefined, and picture() is the one place that turns it into a 404.
 */
import { stableRandom, findItem, findShop, type Item } from '../catalogue';
import { image, Refusal, Reply } from '../core/answer';
import type { Call } from '../core/call';
import { lookUp } from '../core/lists';
import { defineRoutes } from '../core/router';
import { bannerPicture, banners, shelfBanner, shelves } from './banners';
import { couponPicture, couponTilePicture, grabPicture, levelPicture } from './benefits';
import { bareCover, bookPicture } from './books';
import { coursePicture, courseView, goodsPicture } from './goods';
import { pageHeight, pageWidth } from './layouts';
import { palette } from './palettes';
import { parseResize, sizeFor } from './resize';
import { scenes, type SceneName } from './scenes';
import {
  avatarPicture,
  categoryPicture,
  iconPicture,
  newsPicture,
  photoPicture,
  shopPicture,
  spreadPicture,
  titlePicture,
} from './small';

interface Drawing {
  width: number;
  height: number;
  content: string;
}

/**
 * Passes undefined through, so that a drawing function that returns nothing also ends in the 404.
 */
const sheet = (width: number, height: number, content: string | undefined): Drawing | undefined =>
  content === undefined ? undefined : { width, height, content };

/** The SVG has the requested width and height, so that pages lay it out like a resized bitmap. */
function picture(call: Call<never>, drawing: Drawing | undefined): Reply {
  if (!drawing) throw new Refusal(404, '图片不存在');
  const { width, height, aspect } = sizeFor(drawing, parseResize(call.query['x-oss-process']));
  // Only the outer width and height change: the viewBox keeps the drawing's own coordinates, so
  // the content needs no rescaling. An 800 by 800 book asked for with w_200 becomes 200 by 200
  // with the viewBox 0 0 800 800.
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${drawing.width} ${drawing.height}" preserveAspectRatio="${aspect}">${drawing.content}</svg>`;
  return image('image/svg+xml', svg);
}

const pictureOf = (item: Item): Drawing => {
  // Tested before the type, because courses have a wide picture and not the 800 square used below.
  if (item.courseType) return { width: 1000, height: 584, content: coursePicture(item) };
  const content = item.type === 2 || item.type === 3 ? bookPicture(item) : goodsPicture(item);
  return { width: 800, height: 800, content };
};

/** Parses `111101-2.png` into the item and the picture's number. The extension is ignored. */
const read = (file: string) => {
  const [id, number] = file
    .replace(/\.\w+$/, '')
    .split('-')
    .map(Number);
  // The number falls back to 1 when it is missing, zero or not numeric, so 111101.png means number
  // 1.
  return { id: id ?? 0, item: findItem(id ?? 0), number: number || 1 };
};
const nameIn = (file: string) => file.replace(/\.\w+$/, '');

export const routes = defineRoutes({
  /** An item's main picture; numbers above 1 are further views. */
  'GET /picture/item/:file': (call) => {
    const { item, number } = read(call.params.file);
    // An unknown item skips this line whatever the number, and is refused by the next one.
    if (item && number > 1) return picture(call, sheet(750, 750, photoPicture(item, number)));
    return picture(call, item && pictureOf(item));
  },
  /** Only a book's front cover. */
  'GET /picture/cover/:file': (call) => {
    const { item } = read(call.params.file);
    return picture(call, item && sheet(pageWidth, pageHeight, bareCover(item)));
  },
  'GET /picture/course/:file': (call) => {
    const { item } = read(call.params.file);
    return picture(call, item && sheet(560, 584, courseView(item).view));
  },
  'GET /picture/spread/:file': (call) => {
    const { item, number } = read(call.params.file);
    return picture(call, item && sheet(750, 900, spreadPicture(item, number)));
  },
  'GET /picture/photo/:file': (call) => {
    const { item, number } = read(call.params.file);
    // Unlike the item route, number 1 gives a photo here too.
    return picture(call, item && sheet(750, 750, photoPicture(item, number)));
  },
  /** A scene in the colours of a palette: `hills-jade.png`. */
  'GET /picture/scene/:file': (call) => {
    const [name = '', colours = ''] = nameIn(call.params.file).split('-');
    // Object.hasOwn keeps out inherited names such as toString, which a plain lookup would find
    // and then call.
    if (!Object.hasOwn(scenes, name) || !palette(colours)) return picture(call, undefined);
    // Numbers the draws, so that each call of the callback passes a new first argument. The
    // palette is not among the arguments: hills-jade and hills-wine ask for the same draws.
    let turn = 0;
    const view = scenes[name as SceneName](750, 500, palette(colours), () => stableRandom(turn++, name));
    // Scenes leave their background empty, so the ground colour has to be painted first.
    return picture(
      call,
      sheet(750, 500, `<rect width="750" height="500" fill="${palette(colours).ground}"/>${view}`),
    );
  },
  'GET /picture/category/:file': (call) =>
    picture(call, sheet(280, 280, categoryPicture(read(call.params.file).id))),
  'GET /picture/shop/:file': (call) => {
    const shop = findShop(read(call.params.file).id);
    return picture(call, shop && sheet(200, 200, shopPicture(shop)));
  },
  'GET /picture/avatar/:file': (call) =>
    picture(call, sheet(200, 200, avatarPicture(read(call.params.file).id))),
  'GET /picture/icon/:file': (call) => picture(call, sheet(192, 192, iconPicture(nameIn(call.params.file)))),
  'GET /picture/title/:file': (call) =>
    picture(call, sheet(268, 64, titlePicture(nameIn(call.params.file).slice(0, 8)))),
  'GET /picture/level/:file': (call) =>
    picture(call, sheet(200, 200, levelPicture(read(call.params.file).id))),
  /** The number selects the shape: 1 a tile, 2 half a row, 3 a whole row. */
  'GET /picture/coupon/:file': (call) => {
    const { id, number } = read(call.params.file);
    // Number 1 gives 176 by 160, number 2 gives 352 by 160 and number 3 gives 686 by 200.
    const [width, height] = number === 3 ? [686, 200] : [176 * number, 160];
    return picture(call, sheet(width, height, couponPicture(id, width, height)));
  },
  'GET /picture/coupon-tile.png': (call) => picture(call, sheet(176, 160, couponTilePicture)),
  'GET /picture/grab.png': (call) => picture(call, sheet(750, 1500, grabPicture)),
  'GET /picture/news.png': (call) => picture(call, sheet(224, 56, newsPicture)),
  'GET /picture/banner/:file': (call) => {
    const banner = banners.get(nameIn(call.params.file));
    // A banner brings its own width and height, so it does not go through sheet().
    return picture(call, banner && bannerPicture(banner));
  },
  'GET /picture/shelf/:file': (call) => {
    const shelf = lookUp(shelves, nameIn(call.params.file));
    return picture(call, shelf && shelfBanner(...shelf));
  },
  'GET /picture/splash/:file': (call) =>
    picture(
      call,
      bannerPicture({
        width: 1080,
        height: 1920,
        colours: 'rice',
        title: '开卷有益',
        line: '世界名著周，低至五折',
        call: 'Norvel书店',
        books: [],
        scene: 'branch',
      }),
    ),
});
