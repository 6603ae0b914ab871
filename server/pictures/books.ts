/*
 * Derives a cover's design from the item alone and draws it, flat or standing on a plain
 * background. The category gives lists of layouts, palettes and scenes, and stable random numbers
 * choose from them, so a book keeps its look between requests without anything being stored. The
 * chosen layout draws the front, the spine shadow goes over it, and the larger picture embeds the
 * result. Reordering or extending a list can therefore change the covers of existing books.
 */
import { bareTitle, stableRandom, type Item } from '../catalogue';
import { mix } from './draw';
import { layouts, pageHeight, pageWidth, type LayoutName } from './layouts';
import { palette } from './palettes';
import type { SceneName } from './scenes';

/**
 * None of the lists may be empty, because a choice is made by multiplying a random number by the
 * length.
 */
interface Style {
  layouts: LayoutName[];
  palettes: string[];
  scenes: SceneName[];
}

/**
 * Names are separated by exactly one space; a second space would add an empty name. The casts keep
 * the compiler from noticing a misspelt layout or scene.
 */
const style = (layoutNames: string, palettes: string, scenes: string): Style => ({
  layouts: layoutNames.split(' ') as LayoutName[],
  palettes: palettes.split(' '),
  scenes: scenes.split(' ') as SceneName[],
});

/** Cover styles by category id; the most specific category wins. */
const styles: Record<number, Style> = {
  11: style(
    'slip landscape moonGate rubbing bronze',
    'rice moon indigo wine soot bamboo jade',
    'hills pavilion branch lantern',
  ),
  112: style(
    'landscape moonGate slip brush rubbing',
    'moon rice bamboo lotus jade indigo mist',
    'hills branch lotus bamboo pavilion',
  ),
  113: style(
    'slip rubbing brush label landscape',
    'rice bamboo milk soot autumn moon',
    'bamboo hills pavilion branch',
  ),
  12: style(
    'poster spines grid rubbing vignette',
    'cream rice brick indigo mustard clay mist jade',
    'town forest hills night branch',
  ),
  122: style(
    'rubbing brush landscape spines vignette',
    'milk bamboo mist moon lotus autumn jade',
    'branch forest hills lotus night',
  ),
  123: style('spines moonGate poster brush', 'plum mist sky lotus night cream', 'night branch sea forest'),
  13: style(
    'arch grid vignette spines poster',
    'sky pine wine mustard indigo cream clay plum sea mist',
    'town sea forest door lighthouse',
  ),
  1314: style('arch grid vignette poster', 'night pine brick moon indigo cream', 'forest town door night'),
  133: style('vignette arch moonGate spines', 'plum night wine cream sea autumn', 'night sea branch door'),
  14: style('bronze slip rubbing landscape', 'soot wine indigo rice autumn pine', 'rider hills pavilion'),
  142: style('landscape moonGate diagram vignette', 'jade sky sea rice moon', 'hills sea dunes pavilion'),
  15: style('brush bronze rubbing slip', 'milk rice soot moon indigo bamboo', 'hills bamboo'),
  152: style('grid vignette diagram spines', 'cream mist pine wine milk sky', 'door orbits forest dunes'),
  16: style(
    'paperCut',
    'sky mustard jade clay lotus autumn bamboo',
    'hills forest night town lighthouse sea',
  ),
  1622: style('paperCut label', 'mustard bamboo clay jade', 'branch lantern hills'),
  17: style('beam poster grid', 'night indigo soot plum sea pine', 'town door night forest lighthouse'),
  172: style('beam grid poster diagram', 'night sea indigo clay sky', 'sea night orbits lighthouse dunes'),
  18: style('label brush rubbing moonGate', 'bamboo rice jade milk autumn lotus', 'branch bamboo lotus'),
  1823: style('label slip vignette', 'bamboo pine rice soot', 'fern lotus'),
  183: style('diagram grid vignette', 'cream moon jade sky milk', 'orbits fern'),
};

/** Keywords in a title that select the cover's scene. */
const words: [RegExp, SceneName][] = [
  [/三国|水浒|列国|兵法|战争|战国|三十六计|左传|岳/, 'rider'],
  [/山海|海蒂/, 'hills'],
  [/海|岛|船|航|漂流|鲸|奥德赛|水手/, 'sea'],
  [/灯塔/, 'lighthouse'],
  [/夜|月|星|银河/, 'night'],
  [/沙漠|小王子|一千零一夜|先知/, 'dunes'],
  [/竹/, 'bamboo'],
  [/荷|莲|采菊|西湖/, 'lotus'],
  [/梅|桂花|花|春|牡丹|桃/, 'branch'],
  [/林|木|瓦尔登|猎人/, 'forest'],
  [/城|京|伦敦|巴黎|上海|茶馆|洛阳|胡同/, 'town'],
  [/红楼|西厢|亭|楼|园/, 'pavilion'],
  [/房间|门|玩偶|秘密/, 'door'],
  [/昆虫|本草|草叶|物种/, 'fern'],
  [/元宵|灯/, 'lantern'],
  [/几何|原理|周易|时间/, 'orbits'],
];

export function coverStyle(item: Item) {
  const id = String(item.categoryId);
  // Tries the whole id, then its first three digits, then two: 1225 uses 122, and 1315 finds no
  // 131 and uses 13. An id that matches nothing takes the style of 11.
  const look =
    styles[Number(id)] ?? styles[Number(id.slice(0, 3))] ?? styles[Number(id.slice(0, 2))] ?? styles[11]!;
  // An item of type 3 must have a related item and borrows its id, so the random choices for the
  // two can agree.
  const book = item.type === 3 ? item.relatedId! : item.id;
  // Volumes of a series share their design and differ in colour.
  const family = item.series?.members[0]?.itemId ?? book;
  // A book without a series counts as volume 0 and forms a family of its own.
  const volume = item.series?.members.findIndex(({ itemId }) => itemId === book) ?? 0;
  const layout = look.layouts[Math.floor(stableRandom(family, 'layout') * look.layouts.length)]!;
  const first = Math.floor(stableRandom(family, 'palette') * look.palettes.length);
  // Volumes step through the palettes from a shared start and wrap round: with seven palettes and
  // a start of 5, they take 5, 6, 0. A colour repeats only after the whole list has been used.
  const colours = palette(look.palettes[(first + volume) % look.palettes.length]!);
  const title = bareTitle(item.name);
  // The first matching row wins, so the order of `words` matters: 海蒂 contains 海, but reaches the
  // row for hills before the one for sea.
  const named = words.find(([word]) => word.test(title))?.[1];
  // The fallback is keyed by the book and not the family, so volumes with one layout can still
  // show different scenes.
  const scene = named ?? look.scenes[Math.floor(stableRandom(book, 'scene') * look.scenes.length)]!;
  return { layout, colours, scene, title, book };
}

/** The front of a book, 600 by 840. */
function bookFront(item: Item): string {
  const { layout, colours, scene, title, book } = coverStyle(item);
  const parts = title.split(' ');
  const last = parts.at(-1)!;
  // When the last word of a title begins with the author's name, it moves to the subtitle: `呐喊
  // 鲁迅小说集` by 鲁迅 keeps only 呐喊 as its title. A title of one word stays whole. Otherwise text in
  // full-width brackets in the item's name becomes the subtitle.
  const described = parts.length > 1 && last.startsWith(item.author);
  let turn = 0;
  return layouts[layout]({
    title: described ? parts.slice(0, -1) : parts,
    subtitle: described ? last : (/（(.*?)）/.exec(item.name)?.[1] ?? ''),
    author: item.author === '佚名' ? '佚名' : item.author,
    publisher: item.publisher,
    colours,
    scene,
    // The counter gives each call a key of its own, and it restarts at 0 for each drawing, so the
    // same book repeats the same details. A layout that makes its calls in another order gets
    // different details.
    random: () => stableRandom(book, `cover ${turn++}`),
  });
}

/** A shadow along the spine, which makes the flat cover look like a book. */
const hinge = `<linearGradient id="h"><stop offset="0" stop-color="#000" stop-opacity=".28"/><stop offset=".012" stop-color="#fff" stop-opacity=".25"/><stop offset=".03" stop-color="#000" stop-opacity=".03"/><stop offset=".045" stop-color="#000" stop-opacity=".2"/><stop offset=".06" stop-color="#fff" stop-opacity=".16"/><stop offset=".1" stop-color="#fff" stop-opacity="0"/><stop offset="1" stop-color="#000" stop-opacity=".05"/></linearGradient><rect width="${pageWidth}" height="${pageHeight}" fill="url(#h)"/>`;

/**
 * The shadow comes last because SVG paints later elements over earlier ones. It brings the id `h`
 * into each cover, so a picture with several covers has to rename it.
 */
export const bareCover = (item: Item) => bookFront(item) + hinge;

/** The book on a plain background, 800 by 800. A set shows its other volumes behind the first. */
export function bookPicture(item: Item): string {
  const { colours } = coverStyle(item);
  // 全三册 finds 三 at index 2 and gives 3; a name without such a phrase gives 1. A numeral beyond 六
  // gives 0, which the following tests treat like a single book.
  const count = '一二三四五六'.indexOf(/全(.)册/.exec(item.name)?.[1] ?? '一') + 1;
  const back = mix(colours.ground, '#f7f5f1', 0.93);
  const height = count > 1 ? 660 : 700;
  const width = (height * pageWidth) / pageHeight;
  const shift = count > 1 ? 26 : 0;
  // The set is centred as a whole, not its front cover. Three volumes are 471.4 wide with two
  // shifts of 26, so the front one starts at 138.3.
  const x = (800 - width - shift * (count - 1)) / 2;
  const y = (800 - height) / 2 + (count > 1 ? 6 : 0);
  let behind = '';
  // Counts down so that the rearmost volume is painted first and the nearer ones cover it; each
  // sits 26 further right and 5 higher than the one before it.
  for (let i = count - 1; i > 0; i--)
    behind += `<rect x="${Math.round(x + i * shift)}" y="${Math.round(y - i * 5)}" width="${Math.round(width)}" height="${height}" rx="3" fill="${mix(colours.ground, i % 2 ? colours.ink : colours.soft, 0.35)}"/><path d="M${Math.round(x + i * shift + width - 2)} ${Math.round(y - i * 5)}v${height}" stroke="#000" stroke-opacity=".25" stroke-width="3"/>`;
  // The right edge of the rearmost volume, so that the shadow reaches under the whole set. Its
  // three layers shrink as their opacity grows from 0.05 to 0.11, which gives a soft edge without
  // a filter.
  const right = x + width + shift * (count - 1);
  return (
    `<rect width="800" height="800" fill="${back}"/>` +
    [34, 22, 12]
      .map(
        (grow, i) =>
          `<rect x="${Math.round(x + 8)}" y="${Math.round(y + 18)}" width="${Math.round(right - x - 8 + grow * 0.45)}" height="${height - 10 + grow * 0.6}" rx="${grow / 2}" fill="#3b2a1a" opacity="${(0.05 + i * 0.03).toFixed(2)}"/>`,
      )
      .join('') +
    behind +
    `<svg x="${Math.round(x)}" y="${Math.round(y)}" width="${Math.round(width)}" height="${height}" viewBox="0 0 ${pageWidth} ${pageHeight}">${bareCover(item)}</svg>`
  );
}
