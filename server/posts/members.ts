import { personById } from '../accounts/people';

const EDITORS_ID = 901;
const MERCHANT_ID = 902;

/** Seeded authors who have no account to sign in with. Their ids count up from `EDITORS_ID`. */
const regulars = [
  ['书店编辑部', '我们在这里聊书，也聊读书的人。'],
  ['拾味文房', '做纸，做笔，做书桌上的小东西。'],
  ['南窗旧客', '只读死去很久的作者。'],
  ['橘子汽水', '通勤两小时，一周一本。'],
  ['阿禾妈妈', '陪五岁的阿禾读绘本和童话。'],
  ['贝克街房客', '排除一切不可能。'],
  ['半亩方塘', '教语文，也抄书。'],
  ['灯下的猫', ''],
  ['迟桂花', '秋天出生的人。'],
  ['山中何事', '松花酿酒，春水煎茶。'],
] as const;

/** The regulars who are neither staff nor merchants. */
export const readerIds = regulars.map((_, at) => EDITORS_ID + at).slice(2);

export const isMember = (id: number) => !!(personById(id) ?? regulars[id - EDITORS_ID]);

/** An author's public profile. It never contains the full phone number. */
export function authorOf(userId: number) {
  const person = personById(userId);
  const regular = regulars[userId - EDITORS_ID];
  const name = person?.nickname ?? regular?.[0] ?? '已注销用户';
  return {
    userId,
    nickName: name === person?.mobile ? '' : name,
    mobile: person?.mobile?.replace(/(?<=^\d{3})\d{4}/, '****') ?? '',
    avatar: person?.avatarUrl ?? (regular ? `/picture/avatar/${userId}.png` : ''),
  };
}

export const introductionOf = (userId: number) =>
  personById(userId)?.introduction ?? regulars[userId - EDITORS_ID]?.[1] ?? '';

const userTags: Record<number, number> = { [EDITORS_ID]: 0, [MERCHANT_ID]: 1 };
export const userTagOf = (userId: number) => userTags[userId] ?? 2;
