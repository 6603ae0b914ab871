/*
 * Works out what a course player shows and who may play which lesson. A lesson id contains its
 * course's id, so the access check and the progress lookup both recover the course by dividing by
 * 1000. The progress list is kept latest first, and `playInfoOf` depends on that order to name the
 * lesson viewed last.
 */
import type { LessonPlayInfo, PlayLesson } from '../../src/course/records';
import { findItem, type Item } from '../catalogue';
import { pictureOf } from '../catalogue/listed';
import { Refusal } from '../core/answer';
import { escaped } from '../core/html';
import { type Owner } from '../core/state';
import { DAY_MS } from '../core/time';
import { ownedItems } from '../items/owned';
import { seededList } from '../stand-in/shoppers';
import { downloadSizeOf, LESSON_SECONDS } from './media';
import { seededCourses } from './seeds';

const FREE_LESSONS = 2;

const titles = [
  '开篇：我们为什么要学它',
  '先画一张地图',
  '从最熟悉的地方说起',
  '三个常见的误会',
  '细节里的门道',
  '慢下来，再看一遍',
  '前人是怎样做的',
  '放在一起比一比',
  '一次完整的练习',
  '答疑：大家问得最多的',
  '换一个角度',
  '小结与延伸阅读',
];
const numerals = '一二三四五六七八九';

/**
 * An item that exists but isn't a course gets the same 404 as an unknown id.
 */
export function needCourse(id: unknown): Item {
  const item = findItem(Number(id));
  if (!item?.courseType) throw new Refusal(404, '课程不存在');
  return item;
}

/** A lesson's id is its course's, followed by three digits for its number. */
function needLesson(lessonId: unknown) {
  // For example, 7003 is lesson 3 of item 7.
  const item = findItem(Math.floor(Number(lessonId) / 1000));
  const number = Number(lessonId) % 1000;
  // The range test is negated as a whole so that it also refuses NaN, which fails both
  // comparisons. An id ending in 000 gives number 0 and is refused too.
  if (!item?.courseType || !(number >= 1 && number <= item.lessons)) throw new Refusal(404, '章节不存在');
  return { item, number };
}

export interface Progress {
  lessonId: number;
  /** In seconds. */
  viewAt: number;
}

/** The playback position of each lesson, the latest first. */
export const progressOf = seededList('lesson progress', (): Progress[] => [
  { lessonId: seededCourses.audio * 1000 + 3, viewAt: 48 },
  { lessonId: seededCourses.audio * 1000 + 2, viewAt: LESSON_SECONDS },
  { lessonId: seededCourses.audio * 1000 + 1, viewAt: LESSON_SECONDS },
]);

/**
 * Filtering keeps the order of `progressOf`, so the first entry is the lesson of this course that
 * was played last.
 */
export const progressIn = (item: Item, owner: Owner) =>
  progressOf(owner).filter(({ lessonId }) => Math.floor(lessonId / 1000) === item.id);

/** One course is sold before it starts; its start is always a week away. */
const startOf = (item: Item) =>
  item.id === seededCourses.notBegun ? (Math.floor(Date.now() / DAY_MS) + 7) * DAY_MS : null;

/**
 * The order of the checks matters: the first two lessons pass for everyone, even in a course that
 * hasn't begun. Later lessons need ownership first and then a started course. `startOf` gives
 * either null or a time still ahead, so a plain truth test is enough.
 */
export function checkMayPlay(lessonId: unknown, owner: Owner) {
  const { item, number } = needLesson(lessonId);
  if (number <= FREE_LESSONS) return item;
  if (!ownedItems(owner).includes(item.id)) throw new Refusal(403, '该章节需购买或加入学习后才能播放');
  if (startOf(item)) throw new Refusal(403, '该课程还未开始学习，请耐心等待');
  return item;
}

/**
 * The author and description are escaped because they are put straight into HTML.
 */
const articleOf = (item: Item) =>
  [
    `<p>你好，我是${escaped(item.author)}。${escaped(item.description)}</p>`,
    `<img class="cover" src="${pictureOf(item)}" alt="">`,
    '<p>读一本书，先不要急着翻到正文。看一看目录，想一想作者要带我们去哪里。目录是一张地图，有了地图，就不怕迷路。</p>',
    '<p>第一遍，可以读得快一些。遇到不懂的地方，做一个记号，继续往前走。第二遍，要读得慢一些，喜欢的句子，读出声来。</p>',
    '<p>第三遍，请合上书，用自己的话讲给别人听。讲得出来的，才是你自己的。</p>',
  ].join('');

export function playInfoOf(item: Item, owner: Owner): LessonPlayInfo & { lessonPlayList: PlayLesson[] } {
  const isPaid = ownedItems(owner).includes(item.id);
  const progress = progressIn(item, owner);
  const format = item.courseType === 'audio' ? 'mp3' : 'mp4';
  const lessonOf = (number: number): PlayLesson => {
    const lessonId = item.id * 1000 + number;
    // Titles repeat after twelve lessons, and the round tells the repeats apart. Lesson 13 has
    // round 1 and the first title again, with the suffix （二）; round 0 gets no suffix. Nine
    // numerals cover 108 lessons.
    const round = Math.floor((number - 1) / titles.length);
    const isFree = number <= FREE_LESSONS;
    // The Q&A lessons have no transcript and no file to download.
    const isQuestionTime = number % titles.length === 10;
    // Lessons that aren't open to the owner stay in the list, but with an empty article. One that
    // was never played has position 0.
    return {
      lessonId,
      sequenceId: number,
      name: `第${number}讲 ${titles[(number - 1) % titles.length]}${round ? `（${numerals[round]}）` : ''}`,
      article: (isPaid || isFree) && !isQuestionTime ? articleOf(item) : '',
      duration: LESSON_SECONDS,
      lastViewAt: progress.find((one) => one.lessonId === lessonId)?.viewAt ?? 0,
      isFree,
      videoId: `v${lessonId}`,
      defaultDownloadStream: isQuestionTime
        ? null
        : { format, size: downloadSizeOf(lessonId), definition: 'SD' },
    };
  };
  return {
    itemId: item.id,
    type: item.courseType === 'audio' ? 'audio' : 'video',
    name: item.name,
    docentName: item.author,
    docentDisplay: '主讲',
    docentImage: `/picture/avatar/${item.id % 400}.png`,
    coverUrl: `/picture/course/${item.id}.png`,
    mainImage: pictureOf(item),
    advertise: item.hook,
    isPaid,
    lastViewLessonId: progress[0]?.lessonId ?? null,
    playStartAt: startOf(item),
    lessonPlayList: Array.from({ length: item.lessons }, (_, at) => lessonOf(at + 1)),
  };
}
