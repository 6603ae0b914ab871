// Generates the icon tables from open icon sets. Run `node src/kit/icons/draw.mjs` after changing the lists
// below. The sets' licences are in LICENSES.md.
import { readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import svgpath from 'svgpath';

const require = createRequire(import.meta.url);
const phosphor = require('@iconify-json/ph/icons.json');
const marks = require('@iconify-json/simple-icons/icons.json');
/**
 * Outlines of whole words, each with its own width on a grid 1000 units high.
 */
const lettering = JSON.parse(readFileSync(new URL('lettering.json', import.meta.url)));

const red = '#C62F2E';
const white = '#FFF';
const pale = '#C8C8C8';

const pathOf = (set, name) => {
  // An alias is followed one step to its parent; an alias of an alias ends in the error below.
  const icon = set.icons[name] ?? set.icons[set.aliases?.[name]?.parent];
  // Names given to art or mark in the tables fail before a file is written. A plain string is
  // looked up in the final loop, when earlier tables may already be saved.
  if (!icon) throw new Error(`no drawing ${name}`);
  // The space before d keeps attributes that end in d, such as id, from matching.
  return [...icon.body.matchAll(/ d="([^"]+)"/g)].map((match) => match[1]).join('');
};

/**
 * Centres a path of `grid` units in a box 1024 high, scaled to the fraction `size` of it and offset by `x` and `y`.
 */
const fit = (d, grid, { size = 1, width = 1024, x = 0, y = 0, turn = 0, gridWidth = grid } = {}) => {
  // A drawing on a 256 grid is scaled by 4 at size 1 and by 2 at size 0.5.
  const scale = (1024 * size) / grid;
  // Scaling comes first, so offsets are in box units. The turn comes last, around the middle of
  // the box, so it also swings an offset drawing. At size 0.5, width 1316 and x 20, a 256 drawing
  // moves right by (1316 - 512) / 2 + 20 = 422 and down by 256.
  return svgpath(d)
    .scale(scale)
    .translate((width - gridWidth * scale) / 2 + x, (1024 - 1024 * size) / 2 + y)
    .rotate(turn, width / 2, 512)
    .toString();
};
/**
 * Without a fill, tidy writes no fill key; without a place, fit uses its defaults and the
 * drawing's grid spans a square box.
 */
const art = (name, fill, place) => ({ d: fit(pathOf(phosphor, name), 256, place), fill });
const mark = (name, fill, place) => ({ d: fit(pathOf(marks, name), 24, place), fill });
/**
 * A word's width differs from its height, so fit needs it as gridWidth to centre the word. The
 * scale follows the height alone: 1024 * 0.25 / 1000 = 0.256 at size 0.25.
 */
const word = (name, fill, place) => {
  const { d, width } = lettering[name];
  return { d: fit(d, 1000, { ...place, gridWidth: width }), fill };
};
const own = (d, fill) => ({ d, fill });

/**
 * Two half turns, because an SVG arc that ends where it starts draws nothing. circle(512, 512,
 * 496) starts at 16 512, runs 992 to the right and then back.
 */
const circle = (x, y, r) => `M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0Z`;
/**
 * The inner circle runs the opposite way to the outer one, so SVG's default nonzero fill rule
 * leaves a hole. The thickness goes inwards: r 500 and thick 36 give an inner radius of 464.
 */
const ring = (x, y, r, thick) =>
  `${circle(x, y, r)}M${x - r + thick} ${y}a${r - thick} ${r - thick} 0 1 1 ${2 * (r - thick)} 0a${r - thick} ${r - thick} 0 1 1 ${-2 * (r - thick)} 0Z`;
/**
 * x and y are the top left corner. By default the radius is half the shorter side, so 768 by 72
 * gets r 36 and round ends. A larger r would make the short straight edges negative in length.
 */
const bar = (x, y, width, height, r = Math.min(width, height) / 2) =>
  `M${x + r} ${y}h${width - 2 * r}a${r} ${r} 0 0 1 ${r} ${r}v${height - 2 * r}a${r} ${r} 0 0 1 ${-r} ${r}h${2 * r - width}a${r} ${r} 0 0 1 ${-r} ${-r}v${2 * r - height}a${r} ${r} 0 0 1 ${r} ${-r}Z`;
/** A part of a ring, clockwise from the top. */
const arc = (x, y, r, thick, part) => {
  // A full turn would bring each arc back to its start and leave nothing to draw, so it becomes
  // two closed circles.
  if (part >= 1) return ring(x, y, r, thick);
  // The point reached after this part of a turn. Cosine is subtracted because y grows downwards: 0
  // is the top and 0.25 the far right.
  const at = (radius) =>
    `${x + radius * Math.sin(2 * Math.PI * part)} ${y - radius * Math.cos(2 * Math.PI * part)}`;
  // Past half a turn the flag must ask for the longer arc; for 0.7 the shorter one would span only
  // 0.3 of a turn.
  const large = part > 0.5 ? 1 : 0;
  const inner = r - thick;
  // Clockwise along the outer edge, straight in to the inner radius, then back anticlockwise to
  // the top, where Z closes the band.
  return `M${x} ${y - r}A${r} ${r} 0 ${large} 1 ${at(r)}L${at(inner)}A${inner} ${inner} 0 ${large} 0 ${x} ${y - inner}Z`;
};

/**
 * The glyph must stay second, or the circle would cover it. Radius 496 leaves 16 units free on
 * each side of a 1024 box.
 */
const disc = (color, glyph) => [own(circle(512, 512, 496), color), glyph];
const inDisc = { size: 0.56 };
/**
 * The width centres both the ring and the word, and must equal the icon's entry in boxes. A width
 * of 1025 puts the centre at 512.5 and the ring from 12.5 to 1012.5. The negative turn makes the
 * word rise to the right.
 */
const stamp = (name, color, width) => [
  own(ring(width / 2, 512, 500, 36), color),
  word(name, color, { size: 0.25, width, turn: -18 }),
];
/**
 * The plate in textBadge and both badges' entries in boxes use this width too, so the numbers have
 * to change together.
 */
const wideBadge = { width: 1820 };
const textBadge = (name) => [
  own(bar(0, 112, 1820, 800, 120), red),
  word(name, white, { size: 0.62, ...wideBadge }),
];
const upward = 'M512 288L944 768H80Z';
const downward = 'M512 736L80 256H944Z';
/**
 * Takes the top of each bar and joins the bars into one path. Tops at 236 and 476 leave a gap of
 * 240 - 72 = 168.
 */
const bars = (...ys) => ys.map((y) => bar(128, y, 768, 72)).join('');
/**
 * Two side rules with three lines between them. The rules' inner edges are 688 apart, and the
 * margin comes off both ends of a line, so 32 gives lines of 624 and 176 gives lines of 336.
 */
const page = (margin) =>
  bar(112, 144, 56, 736) +
  bar(856, 144, 56, 736) +
  [296, 476, 656].map((y) => bar(168 + margin, y, 688 - 2 * margin, 72)).join('');
/**
 * The minus bar doubles as the crossbar of the plus. The upright is added only for '+', and both
 * are centred on 790 512, to the right of the shifted A.
 */
const letter = (size, sign) => [
  word('A', undefined, { size, x: -150 }),
  own(bar(640, 476, 300, 72) + (sign === '+' ? bar(754, 362, 72, 300) : '')),
];

/** A lesson's progress icon: a ring around `sign`, filled to the fraction `part`. */
const lesson = (sign, part) => [
  own(ring(658, 512, 480, 36)),
  ...(part ? [own(arc(658, 512, 480, 108, part))] : []),
  art(sign, undefined, { size: 0.5, width: 1316, x: sign === 'play-fill' ? 20 : 0 }),
];
/**
 * A name's position sets its progress, so inserting or dropping one shifts those after it. The
 * first is at 0 and has no arc, the second is at 0.1, and an eleventh reaches 1, a full ring.
 */
const series = (sign, names) =>
  Object.fromEntries(names.map((name, tenths) => [name, lesson(sign, tenths / 10)]));

/** The icons in the first load. */
const first = {
  back: 'caret-left',
  fanhui: 'caret-left',
  close: 'x',
  weixuanze: art('circle', '#999'),
  xuanze: 'check-circle-fill',
  bukexuanzhong: art('circle', pale),
  xuanzhongdisable: art('check-circle', pale),
  arrowright: 'caret-right',
  rightx: 'caret-right',
  loucenggengduo: 'caret-right',
  search: 'magnifying-glass',
  duigou: 'check',
  saoyisao: 'scan',
  kefu: 'headset',
  xiaoxi: 'chat-circle-dots',
  shouye: 'house-fill',
  fenlei: 'squares-four-fill',
  faxian1: 'compass-fill',
  gouwuche: 'shopping-cart-simple-fill',
  wodegouwuche: 'shopping-cart-simple',
  wo: 'user-fill',
  messageTabU: 'chat-circle-dots-fill',
  messageTabA: 'chat-circle-dots-fill',
};

/** The icons for shopping, accounts and posts. */
const shop = {
  plus: 'plus',
  minus: 'minus',
  triangleTop: own('M512 448L1024 1024H0Z'),
  success: art('check-circle-fill', '#1E9E4A'),
  starFull: 'star-fill',
  starEmpty: 'star',
  share: 'share-fat',
  dingdanyedianpu: 'storefront',
  gengduo: 'dots-three-bold',
  gouwuchex: 'shopping-cart-simple',
  jiarugouwuche: 'shopping-cart-simple',
  oneRow: 'rows',
  twoCol: 'squares-four',
  shouhuodizhi: 'map-pin-line',
  dingdanyedizhi: 'map-pin',
  youhuiquan: 'ticket',
  coupon: 'ticket',
  menpiao: 'ticket',
  yishoucang: art('star-fill', red),
  yishoucangMobile: art('star-fill', red),
  weishoucang: 'star',
  collected: art('star-fill', red),
  notCollected: 'star',
  pinglun: 'chat-centered-dots',
  memberUnSigned: 'calendar-plus',
  memberSigned: 'calendar-check',
  riliqiandao: 'check',
  memberPointerRuleHint: 'question',
  introInfo: 'info',
  qianbaox: 'wallet',
  zhulizhanwei: 'user-circle-dashed',
  SigninwithQQ1: disc('#1296DB', mark('qq', white, inDisc)),
  SigninwithSina1: disc('#E6162D', mark('sinaweibo', white, inDisc)),
  SigninwithWeChat1: disc('#07C160', mark('wechat', white, inDisc)),
  AppleJihuo01: disc('#000', mark('apple', white, inDisc)),
  qq: disc('#1296DB', mark('qq', white, inDisc)),
  wechat: disc('#07C160', mark('wechat', white, inDisc)),
  weibo: disc('#E6162D', mark('sinaweibo', white, inDisc)),
  circleOfFriends: disc('#07C160', art('aperture', white, { size: 0.7 })),
  QQ: mark('qq'),
  mimakejian: 'eye',
  mimabukejian: 'eye-slash',
  checked: 'check',
  shouhouWancheng: 'check',
  shezhi: 'gear-six',
  shezhi1: 'gear-six',
  shouquan: 'shield-check',
  norvelstorelogo: [
    own(
      'M96 176c150-56 292-40 404 56c112-96 254-112 404-56v624c-150-52-292-36-404 56c-112-92-254-108-404-56Z' +
        'M168 228v484c112-26 214-8 300 46V292c-84-68-186-88-300-64ZM832 228c-114-24-216-4-300 64v466c86-54 188-72 300-46Z',
      red,
    ),
    word('logo', red, { size: 0.5, width: 2747, x: 490, y: -8 }),
  ],
  topx: 'caret-up',
  arrowTop: 'caret-up',
  shouqi: 'caret-up',
  bottomx: 'caret-down',
  arrowDown: 'caret-down',
  zhankai: 'caret-down',
  right: 'caret-right',
  shang: own(upward),
  priceTop: own(upward),
  xia: own(downward),
  priceDown: own(downward),
  itemTag: own('M0 0H1024V640L512 320L0 640Z'),
  shenheweitongguo: stamp('weitongguo', '#D6453D', 1025),
  daishenhe: stamp('daishenhe', '#C77700', 1025),
  yidongjie: stamp('dongjie', '#5B7DA8', 1026),
  zhuxiaojinggao: art('warning-fill', '#F0A020', { width: 1092 }),
  jianpanhuanqi: art('keyboard', undefined, { width: 1137 }),
  jianpanshouqi: [
    art('keyboard', undefined, { y: -120 }),
    art('caret-down-fill', undefined, { size: 0.36, y: 360 }),
  ],
  bianjismall: 'pencil-simple-line',
  write: 'pencil-simple-line',
  xiepinglun: 'pencil-simple-line',
  caozuobianji: 'pencil-simple-line',
  caogaoxiang: 'note-pencil',
  caozuojubao: 'warning-octagon',
  caozuoshanchu: 'trash-simple',
  delete: 'trash-simple',
  shanchusmall: 'trash-simple',
  daifukuan: 'wallet',
  daifahuo: 'package',
  daishouhuo: 'truck',
  pingjia: 'chat-centered-dots',
  shouhou: 'arrow-u-up-left',
  filter: 'funnel-simple',
  qiaqingdan: 'cards',
  saomagoudingdan: 'barcode',
  sousuowenzishanchu: art('x-circle-fill', '#999'),
  // A white disc behind the cut-out cross keeps it visible on any picture.
  xiaotushanchu: [own(circle(512, 512, 320), white), art('x-circle-fill', '#333')],
  closeSlider: 'x-circle',
  tianjiaanniu: 'plus-circle-fill',
  tianjiacangshu: 'plus',
  tianjiashangpin: 'bag-simple',
  tianjiatupian: 'image',
  pinglunweidianzan: 'thumbs-up',
  pinglunyizan: 'thumbs-up-fill',
  tiezizan: 'thumbs-up-fill',
  tiezipinglun: 'chat-circle-dots-fill',
  tiezipinglunxiao: 'chat-circle-dots',
  tiezishoucang: 'star-fill',
  wodexuexi: 'graduation-cap',
  alipay: mark('alipay', '#1677FF', { size: 0.94 }),
  unionpay: disc('#E21836', art('credit-card-fill', white, inDisc)),
  zhifuchenggong: art('check-circle-fill', white),
  zhifushibai: art('x-circle-fill', white),
  zhongdingwei: 'crosshair-simple',
  lightOpen: 'flashlight-fill',
  lightClose: 'flashlight',
};

/** The icons for ebooks and courses. */
const study = {
  mulu: 'list-bullets',
  chakanmulux: 'list-bullets',
  book: 'book-open',
  qiehuanliebiaomoshi: 'squares-four',
  qiehuanqiapianmoshi: 'slideshow',
  duiyingzhishux: 'books',
  yigoushujix: 'books',
  jindu: 'sliders-horizontal',
  yejian: 'moon',
  rijian: 'sun',
  suodingx: 'lock-simple',
  chongzhijilux: 'coins',
  xiaofeijilux: 'notepad',
  xiazaikecheng: 'download-simple',
  huawen: 'sparkle-fill',
  jianjusuoxiao: own(bars(260, 408, 556, 704)),
  jianjuzhengchang: own(bars(236, 476, 716)),
  jianjufangda: own(bars(176, 776)),
  bianjujianxiao: own(page(32)),
  bianjuzhengchang: own(page(96)),
  bianjuzengda: own(page(176)),
  zitibianxiao: letter(0.66, '-'),
  zitibianda: letter(0.9, '+'),
  wengao: 'article',
  houtuis: 'rewind-fill',
  qianjins: 'fast-forward-fill',
  shipinkaishi: 'play-fill',
  shipinzhongjian: art('play-circle-fill', white),
  yinpinzhongjian: art('headphones-fill', white, { width: 1152 }),
  yinpinbofang: 'play-circle-fill',
  yinpinzanting: 'pause-circle-fill',
  yinpinxiaochuangshouqi: 'arrow-line-left',
  yinpinkezhengzaiting: [
    own(ring(658, 512, 480, 36)),
    own(bar(433, 420, 72, 260) + bar(559, 300, 72, 380) + bar(685, 480, 72, 200) + bar(811, 370, 72, 310)),
  ],
  ...series('play-fill', ['shipinkebiaoqian', ...[...'abdefghijk'].map((mark) => `shipinkejindu${mark}`)]),
  ...series('headphones-fill', [
    'yinpinkebiaoqian',
    'yinpinkejindu',
    ...[1, 2, 3, 4, 5, 6, 7, 8, 9].map((mark) => `yinpinkejindu${mark}`),
  ]),
};

/** Icons that no screen uses, loaded last. Move an icon to a table above when a screen starts using it. */
const spare = {
  homeScan: 'scan',
  homeShoppingCart: 'shopping-cart-simple',
  iconAiCart: 'shopping-cart-simple',
  addBig: 'plus',
  dot: own(circle(512, 512, 160)),
  defeat: art('x-circle-fill', '#E5484D'),
  shoucang: 'star',
  qudianpu: 'storefront',
  dianpufenlei: 'list-dashes',
  fapiaoxinxi: 'receipt',
  pingtaikefu: 'headset',
  lianxikefu: 'headset',
  couponsLeft: own(
    'M1024 0H256a128 128 0 0 1-128 128v128a128 128 0 0 1 0 256a128 128 0 0 1 0 256v128a128 128 0 0 1 128 128h768Z',
  ),
  couponsRight: own(
    'M0 0h768a128 128 0 0 0 128 128v128a128 128 0 0 0 0 256a128 128 0 0 0 0 256v128a128 128 0 0 0-128 128H0Z',
  ),
  couponUncheck: art('circle', '#999'),
  couponCheck: art('check-circle-fill', red),
  wodeshoucang: 'star',
  wodepingjia: 'chat-centered-text',
  lock: 'lock-simple',
  wodeqiandao: 'calendar-check',
  SigninwithApple1: disc('#000', mark('apple', white, inDisc)),
  Apple1: disc('#BBB', mark('apple', white, inDisc)),
  qqSpace: disc('#FCB908', mark('qzone', white, inDisc)),
  facebook: mark('facebook', '#0866FF', { size: 0.97 }),
  twitter: disc('#1D9BF0', mark('twitter', white, inDisc)),
  dingtalk: disc('#0089FF', art('lightning-fill', white, { size: 0.62 })),
  weixin: mark('wechat'),
  yixuanze: 'check-circle-fill',
  bukexuanze: art('circle', pale),
  shezhix: 'gear-six',
  sousuo: 'magnifying-glass',
  sousuox: 'magnifying-glass',
  sousuotiaozhuan: [
    art('magnifying-glass', undefined, { width: 1843, x: -410 }),
    art('caret-right', undefined, { width: 1843, x: 410 }),
  ],
  shanchux: 'trash-simple',
  saomagou: 'barcode',
  wodetiezi: 'newspaper-clipping',
  evaluationStar: art('star-fill', '#F5A623'),
  unevaluationStar: art('star-fill', '#DDD'),
  bookModeList: 'list',
  bookModeCard: 'squares-four',
  dibushujiaweijihuo: 'books',
  dibushujiajihuo: 'books-fill',
  dibuwoweijihuo: 'user',
  dibuwojihuo: 'user-fill',
  shuchengweijihuo: 'storefront',
  shuchengjihuo: 'storefront-fill',
  xiazaix: 'download-simple',
  gengduoziti: 'caret-right',
  xieshupingx: 'pencil-simple-line',
  wodeshuping: 'chat-centered-text',
  qupinglunliebiaoicon: 'chat-circle-dots',
  volume: 'speaker-high',
  jingyin: 'speaker-slash',
  shikan: textBadge('shikan'),
  shiting1: textBadge('shiting'),
};

/**
 * Widths of the boxes that aren't 1024 wide. A drawing placed with its own width needs the same
 * number here, or it sits off centre. The pattern picks the study icons drawn around x 658, the
 * middle of 1316, and passes over shipinkaishi.
 */
const boxes = {
  ...Object.fromEntries(
    Object.keys(study)
      .filter((name) => /^(shipinke|yinpinke)/.test(name))
      .map((name) => [name, 1316]),
  ),
  norvelstorelogo: 2747,
  sousuotiaozhuan: 1843,
  shikan: 1820,
  shiting1: 1820,
  yinpinzhongjian: 1152,
  jianpanhuanqi: 1137,
  zhuxiaojinggao: 1092,
  arrowright: 1035,
  rightx: 1035,
  yidongjie: 1026,
  shenheweitongguo: 1025,
  daishenhe: 1025,
};

/**
 * Relative steps in whole units shorten the text and are still precise to about a thousandth of
 * the box height.
 */
const tidy = ({ d, fill }) => ({ d: svgpath(d).rel().round(0).toString(), ...(fill && { fill }) });
for (const [table, icons] of Object.entries({ first, shop, study, spare })) {
  const viewBox = {};
  const drawn = Object.entries(icons).map(([name, drawing]) => {
    if (boxes[name]) viewBox[name] = `0 0 ${boxes[name]} 1024`;
    const width = boxes[name];
    // A drawing is a name, one path or a list of paths; flat turns the last two into a list. Only
    // a bare name takes its width from boxes here, as arrowright does with 1035. The others were
    // placed when the tables were built.
    const paths = typeof drawing === 'string' ? [art(drawing, undefined, { width })] : [drawing].flat();
    return [name, paths.map(tidy)];
  });
  // The viewBox key sits among the icon names, so an icon called viewBox would overwrite the
  // widths.
  const set = { viewBox, ...Object.fromEntries(drawn) };
  writeFileSync(new URL(`${table}.json`, import.meta.url), `${JSON.stringify(set, null, 2)}\n`);
}
