import { expect, test } from 'vitest';
import { quoteOf } from './quote';

test.each([
  [{ bizCode: 0, postTitle: '雪夜' }, '雪夜'],
  [{ bizCode: 0, targetContent: '好' }, '该内容被隐藏/删除'],
  [{ targetContent: '好' }, '好'],
  [{ targetContent: '好', targetNickName: '甲' }, '甲: 好'],
  [{ targetContent: '好', targetNickName: '甲', targetTargetUserNickName: '乙' }, '甲回复乙: 好'],
  [{ targetNickName: '甲', targetTargetUserNickName: '乙' }, '该内容被隐藏/删除'],
])('the quote of %j', (fields, quote) => {
  expect(quoteOf({ id: 1, postId: 1, targetCommentId: 1, bizCode: 1, ...fields })).toBe(quote);
});
