/*
 * Keeps banner texts in a table and turns them into SVG. The rows are parsed once at load into a
 * map; the drawing function then sets title, short line and call beside overlapping covers or a
 * scene. Shelf banners take a separate path, with covers in an even row whose positions come from
 * a shared function. Covers pass through one helper that sizes, tilts and shadows them. Lengths
 * follow mostly from a banner's width and height, so one routine serves wide and upright formats.
 */
import { itemNamed } from '../catalogue';
import { bareCover } from './books';
import { isDark, line, lines, mix, pieces } from './draw';
import { palette } from './palettes';
import { scenes, type SceneName } from './scenes';

interface Banner {
  width: number;
  height: number;
  colours: string;
  title: string;
  line: string;
  /** The call to action: small text above the title, or on a button below it. */
  call: string;
  /** The illustration beside the text: catalogue books, or a scene. */
  books: string[];
  /**
   * Set only when the last column starts with `@`; `books` is then empty, and this field decides
   * which illustration is drawn.
   */
  scene?: SceneName;
}

/** name | size | colours | title | line | call | books or @scene */
const text = `
home-classics|750x360|indigo|四大名著读书月|一天一回，读完一座大观园|每满50减5|红楼梦,西游记,水浒传
home-world|750x360|clay|世界名著周|从荷马到菲茨杰拉德，近百部|低至5折|了不起的盖茨比,红与黑,简·爱
home-children|750x360|sky|睡前再讲一个|给孩子的第一座书架|亲子共读|海蒂,绿野仙踪,安徒生童话全集
home-poetry|750x360|jade|每天背一首诗|唐诗宋词，四季皆宜|编辑推荐|唐诗三百首,宋词三百首,纳兰词
cell-modern|351x380|cream|鲁迅书架|呐喊 彷徨 野草|全集|野草,呐喊
cell-tea|351x190|bamboo|茶与书房|拾味新到||@bamboo
cell-goods|351x190|mustard|文创好物|书签 手账||@town
topic-shanghai|750x300|plum|民国书房|听雨夜，读旧小说|专题|雨巷,背影,茶馆
topic-mystery|750x300|night|谁偷走了月亮宝石|古典推理与悬疑|限时特惠|巴斯克维尔的猎犬,月亮宝石,弗兰肯斯坦
topic-science|750x300|milk|重新看见世界|科学名著的第一堂课|专题|物种起源,昆虫记,几何原本
topic-art|750x300|rice|纸上园林|画谱、碑帖与造园|新到|园冶,兰亭序,芥子园画传
card-history|750x300|soot|读史，读人|从太史公到吕思勉|历史专场|史记,资治通鉴,世说新语
card-travel|750x300|sea|带一本书上路|山川与远方|专题|@sea
second-open|702x400|night|二楼的灯亮着|夜读时间，挑一本电子书|上楼看看|@night
second-closed|702x400|mist|二楼正在整理|灯亮的时候，再来看看||@hills
ebook-main|702x340|plum|随身带一座图书馆|一百多本经典，随时翻开|离线可读|战争与和平,福尔摩斯冒险史,浮生六记
ebook-classics|702x340|pine|通勤路上读完它|短篇小说集合|短篇精选|呐喊,罗生门,变形记
course-main|702x340|wine|把耳朵借给唐诗|名家讲读，随听随停|免费试听|@pavilion
live-classics|750x300|indigo|周末读书会|走进大观园||红楼梦,西游记,水浒传
live-world|750x300|clay|挑个好译本|编辑在线答疑||小王子,红与黑,简·爱
live-poetry|750x300|night|今晚读诗|睡前半小时||@night
live-children|750x300|sky|第一座书架|三岁到十二岁||海蒂,绿野仙踪,安徒生童话全集
world-head|750x420|clay|世界名著周|近百部经典，低至五折|活动进行中|了不起的盖茨比,红与黑,悲惨世界,堂吉诃德
children-head|750x420|sky|睡前再讲一个|三岁到十二岁的书架|亲子共读|彼得·潘,小公主,伊索寓言,绿野仙踪
ranking-head|750x240|brick|书店榜单|每周一更新||史记,小王子,呐喊
coupons-head|750x300|brick|领券中心|先领券，再挑书||@lantern
gift-head|750x340|wine|把挑选的快乐送出去|书香礼品卡|送礼|@branch
sign-head|750x300|autumn|今天读了几页|日日有书，日日有记||@forest
app-download|750x900|indigo|把书店装进口袋|扫码找书，离线阅读，随时听课|Norvel书店|唐诗三百首,傲慢与偏见,昆虫记
app-ebook-download|750x900|pine|随时翻开一页|离线可读，护眼排版|电子书阅读|呐喊,白夜,小王子
category-11|522x200|wine|古典文学|千年的好句子||@pavilion
category-12|522x200|cream|现代文学|白话的第一声||@town
category-13|522x200|sky|外国文学|去远方||@lighthouse
category-14|522x200|soot|历史地理|以史为镜||@rider
category-15|522x200|milk|哲学国学|问一个为什么||@hills
category-16|522x200|mustard|少儿读物|慢慢长大||@night
category-17|522x200|night|探案科幻|请跟上侦探||@town
category-18|522x200|bamboo|艺术生活|好好过日子||@branch
category-21|522x200|clay|文具文创|书房里的小东西||@forest
category-22|522x200|jade|茶器家居|先喝一口茶||@bamboo
category-23|522x200|sky|益智玩具|一起玩||@hills
category-24|522x200|indigo|知识课程|听名家讲||@orbits
category-25|522x200|brick|礼品卡|送给爱书的人||@branch`;

/**
 * Keyed by the first column, so a repeated name would replace the earlier row.
 */
export const banners = new Map(
  text
    .trim()
    .split('\n')
    .map((row): [string, Banner] => {
      const [name = '', size = '', colours = '', title = '', short = '', call = '', shown = ''] =
        row.split('|');
      const [width = 0, height = 0] = size.split('x').map(Number);
      return [
        name,
        {
          width,
          height,
          colours,
          title,
          line: short,
          call,
          books: shown.startsWith('@') ? [] : shown.split(','),
          ...(shown.startsWith('@') && { scene: shown.slice(1) as SceneName }),
        },
      ];
    }),
);

/** A text's width in full-width characters; Latin letters and digits count about half. */
const widthOf = (words: string) =>
  [...words].reduce((sum, letter) => sum + (letter > '\u2000' ? 1 : 0.56), 0);

/** Adds `index` to the cover's SVG ids, which must be unique among the covers of one picture. */
const cover = (title: string, x: number, y: number, height: number, angle: number, index: number) => {
  // A cover is drawn 600 by 840, so a height of 280 gives a width of 200.
  const width = (height * 600) / 840;
  // The index goes in after the first character of both the id and its reference, so `id="h"` and
  // `url(#h)` become `h1` together in the second cover. The pattern has only two groups, so `$21`
  // in the replacement means group 2 followed by the digit 1.
  const front = bareCover(itemNamed(title, 2)).replace(/(id="|url\(#)(\w)/g, `$1$2${index}`);
  const box = `x="${Math.round(x)}" y="${Math.round(y)}" width="${Math.round(width)}" height="${Math.round(height)}"`;
  // Turning the group about the cover's centre keeps the shadow and the cover together and leaves
  // the cover's middle where it was placed.
  const turn = `transform="rotate(${angle} ${Math.round(x + width / 2)} ${Math.round(y + height / 2)})"`;
  return `<g ${turn}><rect ${box} rx="3" fill="#000" opacity=".22" transform="translate(${Math.round(height * 0.02)} ${Math.round(height * 0.03)})"/><svg ${box} viewBox="0 0 600 840">${front}</svg></g>`;
};

/** The positions of a row of covers in a picture. A page's tap areas use the same positions. */
export function rowOfCovers(count: number, width: number, height: number) {
  // The width is shared out first and the height follows from it, so fewer covers are also taller.
  // Four covers in 750 by 420 have a margin of 33.75 and gaps of 22.5, which leaves 615, or 153.75
  // each; they are 215.25 tall and start at y 166.95.
  const margin = width * 0.045;
  const gap = width * 0.03;
  const each = (width - margin * 2 - gap * (count - 1)) / count;
  const tall = each * 1.4;
  return Array.from({ length: count }, (_, i) => ({
    x: margin + i * (each + gap),
    y: height - tall - height * 0.09,
    width: each,
    height: tall,
  }));
}

/** A banner with books side by side on a shelf, and their series' name above. */
export function shelfBanner(title: string, short: string, colours: string, books: string[]) {
  const [width, height] = [750, 420];
  const { ground, ink, accent } = palette(colours);
  const places = rowOfCovers(books.length, width, height);
  // The covers all end at the same height, so the first gives the foot of the row, and the list
  // must hold at least one book. With four books the foot is 382 and the shelf begins at 377, so
  // the covers seem to stand on it.
  const foot = places[0]!.y + places[0]!.height;
  return {
    width,
    height,
    content:
      `<rect width="${width}" height="${height}" fill="${ground}"/><rect y="${Math.round(foot - 5)}" width="${width}" height="${height}" fill="${mix(ground, '#000000', 0.18)}"/>` +
      line(title, 34, 76, { size: 46, fill: ink, weight: 700 }) +
      line(short, 716, 74, { size: 26, fill: accent, anchor: 'end' }) +
      books.map((book, i) => cover(book, places[i]!.x, places[i]!.y, places[i]!.height, 0, i)).join(''),
  };
}

/**
 * Measures the text first, because title size, block height and button position depend on each
 * other, then paints in order: ground, illustration, title, short line, call. A wide banner has
 * its text on the left and a button below; an upright one has its text at the top and the
 * illustration under it.
 */
export function bannerPicture({
  width: w,
  height: h,
  colours,
  title,
  line: short,
  call,
  books,
  scene,
}: Banner) {
  const c = palette(colours);
  // 750 by 900 gives 1.2 and 351 by 380 gives 1.08, so both are upright; 750 by 420 gives 0.56 and
  // is wide.
  const upright = h / w > 0.9;
  const glow = mix(c.ground, isDark(c.ground) ? '#ffffff' : c.soft, isDark(c.ground) ? 0.1 : 0.5);
  const left = Math.round(w * (upright ? 0.09 : 0.055));
  // Each book takes another 1.8 percent of the width from the text: three books leave 0.416 of
  // 750, or 312.
  const room = upright ? w * 0.82 : w * (books.length ? 0.47 - books.length * 0.018 : 0.5);
  // Long titles in wide banners are split into about two lines; seven characters allow about four
  // in a line.
  const parts = title.length > 5 && !upright ? pieces(title, Math.ceil(title.length / 2)) : [title];
  // The tightest limit wins: height, room for the longest line, or a fixed cap. For `coupons-head`
  // they are 60, 94 and 90, so the title is 60.
  const size = Math.min(
    h * (upright ? 0.085 : 0.2),
    room / Math.max(...parts.map((part) => part.length)),
    upright ? w * 0.16 : 90,
  );
  // The short line is at least 22 unless it would then be too long for the room, since the width
  // limit is applied last.
  const small = Math.min(Math.max(size * 0.42, 22), (room * 1.04) / short.length);
  const block = parts.length * size * 1.18 + small * 1.7 + (call && !upright ? small * 2.5 : 0);
  const top = upright ? h * (call ? 0.13 : 0.09) : (h - block) / 2;
  const under = top + parts.length * size * 1.18 + small * 1.25;

  let picture = '';
  if (scene) {
    let turn = 0;
    // The counter changes the value on each call and the title's length shifts the series, so a
    // banner repeats its own picture. A remainder keeps the sign of a negative number in
    // JavaScript, so adding 1 and taking it again turns -0.3 into 0.7.
    const random = () => (((Math.sin(++turn * 12.9898 + title.length) * 43758.5453) % 1) + 1) % 1;
    // A wide scene starts at 40 percent of the width, where the gradient is still solid ground,
    // and appears fully at 72 percent; this hides its left edge and keeps the text readable.
    const [x, y] = upright ? [0, h * 0.4] : [w * 0.4, 0];
    picture =
      `<svg x="${Math.round(x)}" y="${Math.round(y)}" width="${Math.round(w - x)}" height="${Math.round(h - y)}">${scenes[scene](w - x, h - y, c, random)}</svg>` +
      (upright
        ? ''
        : `<linearGradient id="f"><stop offset=".4" stop-color="${c.ground}"/><stop offset=".72" stop-color="${c.ground}" stop-opacity="0"/></linearGradient><rect width="${w}" height="${h}" fill="url(#f)"/>`);
  } else {
    // The covers overlap, but at least half of each title stays visible.
    const beside = (w * 0.46 * 1.4) / (1 + 0.6 * (books.length - 1));
    // Three books in 750 by 360 could be 302 tall by height but only 219.5 by width, so the width
    // decides.
    const tall = upright ? h * (books.length > 2 ? 0.44 : 0.56) : Math.min(h * 0.84, beside);
    const wide = (tall * 600) / 840;
    const from = upright ? w * 0.07 : w * 0.51;
    // Spreads the covers from `from` to the right margin. For those three books the covers are 157
    // wide and the step is 94, so 60 percent of a covered one shows. The lower bound of 1 avoids
    // dividing by zero for a single book.
    const step = (w - from - wide - w * (upright ? 0.07 : 0.03)) / Math.max(books.length - 1, 1);
    picture =
      `<circle cx="${Math.round(upright ? w / 2 : w * 0.78)}" cy="${Math.round(upright ? h * 0.72 : h * 0.5)}" r="${Math.round(upright ? w * 0.44 : h * 0.56)}" fill="${glow}"/>` +
      books
        .map((book, i) => {
          // Leaning is counted from the middle of the row: three books turn by -5, 0 and 5
          // degrees, and the outer ones also sit lower, which makes a fan.
          const lean = (i - (books.length - 1) / 2) * 5;
          const drop = Math.abs(i - (books.length - 1) / 2) * h * 0.04;
          return cover(
            book,
            from + i * step,
            (upright ? h - tall * 1.06 : (h - tall) / 2) + drop,
            tall,
            lean,
            i,
          );
        })
        .join('');
  }
  // The button's width needs `widthOf`, since digits are narrower: `每满50减5` counts as 4.68 and not
  // 6. An empty call yields an empty string here, so nothing is added to the picture.
  const button =
    call && !upright
      ? `<rect x="${left}" y="${Math.round(under + small * 0.75)}" width="${Math.round(widthOf(call) * small * 0.86 + small * 1.5)}" height="${Math.round(small * 1.72)}" rx="${Math.round(small * 0.86)}" fill="${c.accent}"/>` +
        line(call, left + small * 0.75, under + small * 1.9, {
          size: small * 0.86,
          fill: isDark(c.accent) ? '#fffaf0' : '#2b2320',
          weight: 600,
        })
      : call && line(call, left, top - small * 0.2, { size: small * 0.86, fill: c.accent, weight: 600 });
  return {
    width: w,
    height: h,
    content:
      `<rect width="${w}" height="${h}" fill="${c.ground}"/>` +
      picture +
      lines(parts, left, top + size * 0.94, 1.18, { size, fill: c.ink, weight: 700 }) +
      line(short, left, under, { size: small, fill: c.ink, opacity: 0.85 }) +
      button,
  };
}

/** Shelf banners whose books are tap areas: title, subtitle, palette, books. */
export const shelves: Record<string, Parameters<typeof shelfBanner>> = {
  novels: ['四大名著', '新注本', 'wine', ['红楼梦', '三国演义', '水浒传', '西游记']],
  holmes: [
    '贝克街的下午',
    '探案全集',
    'night',
    ['血字的研究 四签名', '福尔摩斯冒险史', '福尔摩斯回忆录', '巴斯克维尔的猎犬'],
  ],
};
