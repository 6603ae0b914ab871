import { itemNamed } from '../catalogue';

/** The courses that the first shopper has bought. */
export const seededCourses = {
  notBegun: itemNamed('世界文学入门').id,
  audio: itemNamed('红楼梦人物课').id,
  video: itemNamed('写意花鸟十二课').id,
};
