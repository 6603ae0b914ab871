import type { Shop } from './records';

/** The publishers whose books are sold; each has a shop page. The first entry is the bookstore itself. */
const lines = `
Norvel书店|老街上的那家书店，如今也开在手机里。|400-000-0000
松烟书局|以古籍整理见长，校勘与注释自成一家。|010-00001001
听雨文艺出版社|现代文学与散文，装帧素净。|021-00001002
灯塔译文社|把世界文学译成可以朗读的中文。|021-00001003
江左古籍书社|影印、笺注与文史工具书。|025-00001004
半亩方塘文化|写给普通读者的经典。|010-00001005
青禾少儿出版社|给三到十二岁孩子的第一座书架。|0571-00001006
竹里美术出版社|碑帖、画谱与艺术论著。|0571-00001007
问渠科学出版社|科学名著与自然读物。|010-00001008
杏林堂医籍社|中医典籍的校点与普及。|020-00001009
夜航船书坊|侦探、科幻与旅行。|028-00001010
知微人文出版社|哲学、历史与社会。|010-00001011
纸上花园|文具、文创与书房小物。|0512-00001012
拾味茶器|茶、茶具与一点香。|0591-00001013
木马工坊|木头做的玩具和棋。|0571-00001014
讲坛学堂|名家课程与音频讲读。|010-00001015`;

export const shops: Shop[] = lines
  .trim()
  .split('\n')
  .map((line, index) => {
    const [name = '', introduction = '', phone = ''] = line.split('|');
    return { id: index + 1, name, introduction, phone };
  });

const byCategory: Record<number, number[]> = {
  11: [2, 5, 6],
  12: [3, 6, 3],
  13: [4, 6, 4],
  14: [2, 12, 5],
  15: [12, 2, 6],
  16: [7],
  17: [11, 4],
  18: [8, 6, 9],
  21: [13],
  22: [14],
  23: [15],
  24: [16],
  25: [1],
};

/** Medicine and science have publishers of their own within their category. */
const byLeaf: Record<number, number> = { 1823: 10, 1831: 9, 1832: 9 };

export const shopFor = (categoryId: number, turn: number): Shop => {
  const ids = byCategory[Math.floor(categoryId / 100)] ?? [1];
  return shops[(byLeaf[categoryId] ?? ids[turn % ids.length]!) - 1]!;
};
