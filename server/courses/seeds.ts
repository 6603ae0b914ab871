import { itemNamed } from '../catalogue';

/** The courses that the first shopper has bought. */
export const seededCourses = {
  notBegun: itemNamed('世界文学入门').id,
  audio: itemNamed('红楼梦人物课').id,
  video: itemNamed('写意花鸟十二课').id,
};

/** The first shopper's expired courses. Status 0: must be bought again; -2: an expired gift. */
export const expiredCourses = [
  { item: itemNamed('古琴入门'), status: 0 },
  { item: itemNamed('中国古建筑十讲'), status: -2 },
];
