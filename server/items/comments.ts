/*
 * Makes up the comments shown under an item and serves them in pages, with optional filters and
 * counts. The words, stars and pictures of a generated comment come from stable random numbers
 * keyed by the item and the comment's number, so nothing has to be stored between runs. Generated
 * threads are built once per item and kept in memory, while users' own reviews are read on each
 * call and put in front.
 */
import type { CommentPage, CommentReply, CommentThread } from '../../src/item/comments/records';
import { stableRandom, type Item } from '../catalogue';
import { pageOf } from '../core/page';
import { DAY_MS, HOUR_MS, startOfToday } from '../core/time';
import { reviewThreads } from '../reviews/reviews';

/** Generated comments have an opening, a middle and an ending, of which some may be missing. */
interface Phrases {
  openings: readonly string[];
  middles: readonly string[];
  ends: readonly string[];
  followUps: readonly string[];
}

/** For printed books and ebooks. */
const reading: Phrases = {
  openings: [
    '睡前翻几页，结果翻到了后半夜。',
    '给自己补课，早该读的书。',
    '地铁上读完的，坐过了两站。',
    '孩子老师推荐的，我先读了一遍。',
    '大学时在图书馆借过，如今想自己有一本。',
    '朋友说一定要读，果然没骗我。',
    '周末下雨，泡壶茶，从第一页读起。',
  ],
  middles: ['排版疏朗，字不小，读着不累眼睛。', '序言写得好，先读它再读正文。', '错字一个没见着，难得。'],
  ends: [
    '会再读一遍的。',
    '推荐给喜欢慢慢读的人。',
    '值这个价。',
    '已经在催朋友看了。',
    '读完最后一页，坐了一会儿。',
  ],
  followUps: ['读完来追评：后半部比前半部更好。', '放了一阵，还是常常拿出来读。'],
};
const ebooks: Phrases = {
  ...reading,
  middles: [
    ...reading.middles,
    '下载一次，路上也能接着读。',
    '目录清楚，想读哪章就到哪章。',
    '翻页顺手，一不留神就读了半本。',
  ],
};
const books: Phrases = {
  openings: [
    ...reading.openings,
    '第三次买了，前两本都送了人。',
    '旧版本翻烂了，换一本新的。',
    '本来只想凑单，没想到最喜欢的是它。',
  ],
  middles: [
    ...reading.middles,
    '纸张偏黄，灯下看很舒服。',
    '注释放在页脚，不用来回翻。',
    '装订结实，摊得平。',
    '封面比图片上更好看，放在架上就很安静。',
    '包装严实，四角一点没磕。',
    '开本正好，包里放得下。',
  ],
  ends: [...reading.ends, '物流也快，第二天就到了。', '下次活动把同系列的也带走。', '留给孩子长大以后读。'],
  followUps: [...reading.followUps, '又买了一本送人。'],
};
const goods: Phrases = {
  openings: [
    '送朋友的，她当场就用上了。',
    '放在书桌上，整个桌面都安静了。',
    '收到比想象中更好看。',
    '犹豫了一个月，终于下手。',
    '办公室同事都来问链接。',
    '给爸爸买的，他嘴上说贵，天天用。',
  ],
  middles: [
    '颜色和图片一致，没有色差。',
    '每个细节都用了心。',
    '包装讲究，可以直接送人。',
    '用了两个星期，没发现毛病。',
    '用料看得出是认真的。',
    '和介绍里写的一样。',
  ],
  ends: ['会回购。', '推荐。', '比旅游区买的强多了。', '值这个价。', '物流也快，第二天就到了。'],
  followUps: ['用了一段时间，依然喜欢。', '又买了一份送人。'],
};
/** For gift cards and exercises. */
const others: Phrases = {
  openings: ['给孩子买的，他很喜欢。', '朋友推荐的，果然没让我失望。', '第二次买了。'],
  middles: ['和介绍里写的一样。', '用起来很方便。', '有不懂的地方，客服讲得很清楚。'],
  ends: ['推荐。', '值得。', '下次还来。'],
  followUps: goods.followUps,
};
const lessons: Phrases = {
  openings: ['每天通勤听一讲，正好。', '老师的声音很好听。', '陪孩子一起听的。', '听完又去把原著买了。'],
  middles: [
    '讲得不赶，有故事也有出处。',
    '每讲长短合适，不会走神。',
    '难的地方会换个说法再讲一遍。',
    '资料整理得很用心。',
  ],
  ends: ['期待下一季。', '推荐给没时间看书的人。', '已经听第二遍了。', '值得。'],
  followUps: ['听完来追评：越到后面越好。'],
};
const byType: Partial<Record<Item['type'], Phrases>> = { 1: goods, 2: books, 3: ebooks, 5: lessons };

function phrasesFor({ type, translator }: Item): Phrases {
  // Types 4, 6 and 7 have no entry and get the general phrases.
  const phrases = byType[type] ?? others;
  // Copies the lists instead of adding to them, since the items of a type share them.
  return translator ? { ...phrases, middles: [...phrases.middles, '译文干净，没有翻译腔。'] } : phrases;
}

const answers = [
  '谢谢您的喜欢，欢迎常来。',
  '感谢认真的评价，它会帮到后来的人。',
  '谢谢！您的话已经转给同事们，大家都很高兴。',
];
const first = '清远半山小听南青木夜阿阮云间素'.split('');
const second = '风禾舟柚灯笺屿茶墨砚雁萤桥棠'.split('');
const endings = ['', '', '同学', '妈妈', '先生', '爱读书', '🌙', '的书架'];

/**
 * Must not exceed 1000: thread ids are the item's id times 1000 plus the comment's number, so
 * larger numbers would run into the next item's ids.
 */
const MAX_COMMENTS = 600;

function threadOf(item: Item, number: number): CommentThread {
  // The purpose labels one draw. Two choices with the same label would get the same number and so
  // move together, and changing a label changes the comments that depend on it.
  const throwDice = (purpose: string) => stableRandom(item.id, `${purpose} of comment ${number}`);
  const pick = <T>(list: readonly T[], purpose: string) =>
    list[Math.floor(throwDice(purpose) * list.length)]!;
  const words = phrasesFor(item);
  const parts = [pick(words.openings, 'opening'), pick(words.middles, 'middle'), pick(words.ends, 'end')];
  // About 6 in 100 comments are long and use all the middles. The rest may lose the opening, the
  // ending or both, but slice(1, 2) still leaves the middle, so none is empty.
  const context =
    throwDice('long') < 0.06
      ? `${[...words.openings.slice(0, 3), ...words.middles, ...words.ends.slice(0, 3)].join('')}总之，买对了。`
      : parts.slice(throwDice('short') < 0.3 ? 1 : 0, throwDice('open') < 0.3 ? 2 : 3).join('');

  const today = startOfToday();
  // Comments are 1.7 days apart and the random shift is below one day, so a higher number is
  // always older and the list needs no sorting. Comment 10 falls 17 to 18 days before nine o'clock
  // today.
  const createdAt = Math.round(today - (number * 1.7 + throwDice('day')) * DAY_MS + 9 * HOUR_MS);
  // A draw of 0.6 for 'how many' gives 1 + floor(2.4) = 3 pictures.
  const pictures = throwDice('pictures') < 0.28 ? 1 + Math.floor(throwDice('how many') * 4) : 0;
  const sku = item.skus[Math.floor(throwDice('sku') * item.skus.length)];
  const children: CommentReply[] = [];
  if (throwDice('follow-up') < 0.14) {
    // The follow-up comes 0 to 39 days after the comment and is left out if that moment is still
    // ahead.
    const later = createdAt + Math.floor(throwDice('later') * 40) * DAY_MS;
    if (later < Date.now())
      children.push({
        id: number * 10 + 1,
        userType: 0,
        context: pick(words.followUps, 'more'),
        createdAt: later,
        images: throwDice('more pictures') < 0.4 ? [`/picture/photo/${item.id}-${number + 7}.png`] : [],
      });
  }
  if (throwDice('answer') < 0.2)
    children.push({
      id: number * 10 + 2,
      userType: 1,
      context: pick(answers, 'text'),
      createdAt: createdAt + DAY_MS,
      images: [],
    });
  const face = throwDice('face');
  // Not every user's picture is square, and some users have none.
  const ownPicture = face < 0.9 ? '/picture/scene/hills-jade.png' : '';
  // With a rating of 4.7, about nine in ten buyers give 5 stars. Of the rest, four in five give 4
  // and the others 3, so no generated comment is below 3.
  const stars = throwDice('stars') * 5 < item.rating - 0.2 ? 5 : throwDice('less') < 0.8 ? 4 : 3;
  return {
    orderLineId: item.id * 1000 + number,
    parent: {
      id: item.id * 1000 + number,
      userAvatar: face < 0.8 ? `/picture/avatar/${1 + Math.floor(throwDice('whose') * 400)}.png` : ownPicture,
      avatar: '',
      userName: pick(first, 'first') + pick(second, 'second') + pick(endings, 'ending'),
      quality: stars,
      createdAt,
      context,
      images: Array.from({ length: pictures }, (_, at) => `/picture/photo/${item.id}-${number + at + 1}.png`),
      skuAttributes: item.choices.length
        ? Object.fromEntries(item.choices.map(({ name }, at) => [name, sku?.values[at] ?? '']))
        : null,
    },
    children,
  };
}

const written = new Map<number, CommentThread[]>();

/** The latest first: reviews that users have posted, then generated ones, which are the same each time. */
export function commentsOf(item: Item): CommentThread[] {
  let threads = written.get(item.id);
  if (!threads) {
    threads = Array.from({ length: Math.min(item.commentCount, MAX_COMMENTS) }, (_, at) =>
      threadOf(item, at),
    );
    written.set(item.id, threads);
  }
  // A new array, so callers can't change the cached one by sorting or cutting it.
  return [...reviewThreads(item.id), ...threads];
}

const hasPicture = ({ parent }: CommentThread) => !!parent.images?.length;
/**
 * userType 1 marks the shop's answer, so a thread with only that has no addition.
 */
const hasAddition = ({ children }: CommentThread) => !!children?.some(({ userType }) => userType !== 1);

export function commentPage(item: Item, query: Record<string, string | undefined>): CommentPage {
  // The statistics count this unfiltered list, so they stay the same whichever filter is on.
  const all = commentsOf(item);
  const found = all.filter(
    (thread) =>
      (query.withPicture !== 'true' || hasPicture(thread)) &&
      (query.withAdditional !== 'true' || hasAddition(thread)),
  );
  const { data, total } = pageOf(found, query);
  return {
    total,
    commentList: data,
    ...(query.withStatistics === 'true' && {
      commentStatistics: {
        all: all.length,
        withPicture: all.filter(hasPicture).length,
        withAdditional: all.filter(hasAddition).length,
      },
    }),
  };
}
