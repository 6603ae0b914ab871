/*
 * Builds the forum's initial state from two sources: hand-written sections of a text file, and
 * short notes generated for the best-selling books. Both pass their lines through `bodyOf`, so
 * they share one notation, where a line starting with "@" is a picture. Likes and the choice of
 * reader come from `stableRandom` with fixed keys, while times are counted back from now. The
 * columns and adverts served by the routes are defined here too.
 */
import type { PostContentBlock } from '../../src/ugc/records';
import { POST_STATUS } from '../../src/ugc/tables';
import { allItems, bareTitle, stableRandom, itemNamed, type Item } from '../catalogue';
import { HOUR_MS, MINUTE_MS } from '../core/time';
import { SHOPPER } from '../stand-in/shoppers';
import type { Forum, Post } from './forum';
import { readerIds } from './members';

/**
 * Without the text file the glob is empty, so there are no written posts and the generated ones
 * still appear.
 */
const [written = ''] = Object.values(
  import.meta.glob<string>('./posts.txt', { query: '?raw', import: 'default', eager: true }),
);

/**
 * Written posts get 5001 plus their place and notes 5101 plus theirs, so more than 100 written
 * sections would make ids collide.
 */
const FIRST_ID = 5001;
const NOTE_COUNT = 130;

export const columns = ['读书笔记', '书单推荐', '亲子共读', '文房好物', '书房一角', '活动', '闲聊'].map(
  (columnName, at) => ({ id: at + 1, columnName }),
);
const columnNamed = (name: string) => columns.find(({ columnName }) => columnName === name)!.id;

export const adverts = [
  { picture: 'home-world', path: '/activity/world-classics' },
  { picture: 'ebook-main', path: '/e-book' },
  { picture: 'home-children', path: '/activity/children' },
];

/** Generates likes from made-up user ids. */
const likers = (count: number) => Array.from({ length: Math.floor(count) }, (_, at) => -1 - at);

function blockOf(line: string): PostContentBlock {
  if (!line.startsWith('@')) return { type: 'text', data: line };
  const path = line.slice(1).replace(/(?<=^photo\/).+(?=-\d$)/, (name) => String(itemNamed(name).id));
  return { type: 'image', data: `/picture/${path}.png` };
}

/** Merges consecutive paragraphs into one text block, as the app's editor does. */
function bodyOf(lines: readonly string[]) {
  const blocks: PostContentBlock[] = [];
  for (const block of lines.map(blockOf)) {
    const last = blocks.at(-1);
    // Changing `last` in place is fine because `blockOf` has just created it. Two texts, a picture
    // and a text give three blocks.
    if (last?.type === 'text' && block.type === 'text') last.data += `\n\n${block.data}`;
    else blocks.push(block);
  }
  return blocks;
}

function addComments(forum: Forum, post: Post, lines: readonly string[]) {
  for (const [at, line] of lines.entries()) {
    const [, marks, userId, content = ''] = /^(>+) (\d+) (.*)/.exec(line)!;
    // ">" starts a thread, and ">>" answers the comment added just before it. A section's first
    // comment must therefore use ">", or it would join a thread of an earlier post.
    const above = marks === '>>' ? forum.comments.at(-1) : undefined;
    const id = ++forum.lastId;
    // For ">" A, ">>" B, ">>" C, both replies have A as their thread, but C targets B. Comments
    // are 4 minutes apart. Squaring the random number favours few likes: 0.5 gives 7.
    forum.comments.push({
      id,
      postId: post.id,
      userId: Number(userId),
      at: post.at + (at + 1) * 4 * MINUTE_MS,
      content,
      likers: likers(stableRandom(id, 'likes') ** 2 * 30),
      ...(above && { threadId: above.threadId ?? above.id, targetId: above.id }),
    });
  }
}

function addWritten(forum: Forum, section: string, place: number) {
  const [head = '', ...lines] = section.trim().split('\n');
  // The head line holds the user id, column, flags, title and goods, separated by "|"; the goods
  // are item names separated by commas.
  const [userId, column = '', flags = '', title = '', goods = ''] = head.split('|');
  const writing = {
    id: FIRST_ID + place,
    userId: Number(userId),
    at: Date.now() - (3 + place * 5) * HOUR_MS,
    title,
    blocks: bodyOf(lines.filter((line) => !line.startsWith('>'))),
    columnId: columnNamed(column),
    itemIds: goods ? goods.split(',').map((name) => itemNamed(name).id) : [],
  };
  // Drafts leave here, so comment lines in their section are ignored.
  if (flags === 'draft') return void forum.drafts.push(writing);
  // The whole flags text is looked up, so a status name can't be combined with "pinned" or
  // "featured". Text that is no status name means published.
  const status = POST_STATUS[flags as keyof typeof POST_STATUS] ?? POST_STATUS.published;
  const isPinned = flags.includes('pinned');
  const likes = isPinned ? 1286 : 8 + stableRandom(writing.id, 'likes') * 200;
  const post = {
    ...writing,
    status,
    isPinned,
    isFeatured: flags.includes('featured'),
    likers: likers(status === POST_STATUS.published ? likes : 0),
  };
  forum.posts.push(post);
  addComments(
    forum,
    post,
    lines.filter((line) => line.startsWith('>')),
  );
}

const noteForms = [
  ['读完《#》', '合上书，在窗边坐了很久。'],
  ['《#》值得慢慢读', '每天只读十几页，反而记得更牢。'],
  ['本周在读：《#》', '读完再来补几句。'],
  ['隔了十年，重读《#》', '书没有变，划线的地方全变了。'],
  ['想把《#》推荐给你', '读过的朋友，来聊聊你最喜欢哪一段。'],
] as const;

/** Generates a short post about a catalogue book, to fill the feed. */
function noteOn(book: Item, place: number): Post {
  const [title, closing] = noteForms[place % noteForms.length]!;
  // `slice(0, place % 4)` below takes 0 to 3 of these. With none, the description and the closing
  // line merge into one text block.
  const pictures = [`@photo/${book.name}-2`, `@spread/${book.id}-1`, `@photo/${book.name}-3`];
  const column = String(book.categoryId).startsWith('16')
    ? '亲子共读'
    : place % 5 === 4
      ? '书单推荐'
      : '读书笔记';
  return {
    id: FIRST_ID + 100 + place,
    userId: readerIds[Math.floor(stableRandom(book.id, 'reader') * readerIds.length)]!,
    at: Date.now() - (72 + place * 17) * HOUR_MS,
    title: title.replace('#', bareTitle(book.name)),
    blocks: bodyOf([book.description, ...pictures.slice(0, place % 4), closing]),
    columnId: columnNamed(column),
    itemIds: [book.id],
    status: POST_STATUS.published,
    likers: likers(stableRandom(book.id, 'likes') ** 2 * 90),
  };
}

export function seedForum(): Forum {
  // The id counter starts above the ids of the posts; comments and saves count up from it.
  const forum: Forum = { lastId: 10_000, posts: [], drafts: [], comments: [], saves: [], reports: [] };
  // The text before the first "= " heading is dropped by `slice(1)`.
  for (const [place, section] of written.split(/^= /m).slice(1).entries()) addWritten(forum, section, place);
  const books = allItems
    .filter(({ type, status }) => type === 2 && status === 1)
    .toSorted((a, b) => b.sales - a.sales);
  forum.posts.push(...books.slice(0, NOTE_COUNT).map(noteOn));
  forum.saves = [2, 3, 4].map((place) => ({
    id: ++forum.lastId,
    userId: SHOPPER.id,
    postId: FIRST_ID + place,
  }));
  return forum;
}
