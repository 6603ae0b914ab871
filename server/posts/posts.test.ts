/*
 * Checks the forum's rules from outside, by sending requests to the back end as an author and as a
 * second shopper and comparing the answers. Where an answer alone can't show an effect, the tests
 * read or seed the server's state directly through `forum`, `messagesOf` and `seedOrder`. Requests
 * run as whoever signed in last, so the order of the `asAuthor` and `asReader` calls within a test
 * matters.
 */
import { expect, test } from 'vitest';
import { toggleCollect } from '../../src/ugc/services';
import { startBackEnd } from '../../test/back-end';
import { signIn, signInAs } from '../../test/stand-in';
import { itemNamed } from '../catalogue';
import { messagesOf } from '../messages/routes';
import { seedOrder } from '../orders/seed';
import { SECOND_SHOPPER } from '../stand-in/shoppers';
import { forum } from './forum';

startBackEnd();

/**
 * A body makes the request a POST. A refusal comes back as its bare status number, which is why
 * tests can compare an answer with 404 or 403. The JSON is parsed before the status is looked at,
 * so refusals need a JSON body too.
 */
async function ask(path: string, body?: object) {
  const address = path.startsWith('/') ? path : `/api/quiran/web/ugc/${path}`;
  const answer = await fetch(address, body && { method: 'POST', body: JSON.stringify(body) });
  const json = await answer.json();
  return answer.ok ? (json.result ?? json.data) : answer.status;
}
const asAuthor = signIn;
const asReader = () => signInAs(SECOND_SHOPPER.mobile);
const writing = { title: '雪夜', content: '[{"type":"text","data":"闭门读书"}]' };
const idsOf = async (query: string): Promise<number[]> =>
  (await ask(`post/list?${query}`)).forumPostItemInfos.map(({ id }: { id: number }) => id);

test("until its review a post is its author's alone, and so again after an edit", async () => {
  await asAuthor();
  const draft = await ask('draft/save', writing);
  const id = await ask('post/publish', { ...writing, id: draft });
  // Publishing from a draft consumes the draft.
  expect(await ask(`draft/detail?id=${draft}`)).toBe(404);
  expect(await ask(`post/detail?id=${id}`)).toMatchObject({ status: 1, title: '雪夜' });
  expect(await ask('post/publish', { ...writing, postid: id })).toBe(400);

  await asReader();
  // `toEqual` also proves that the title and content aren't sent to a reader who may not see the
  // post.
  expect(await ask(`post/detail?id=${id}`)).toEqual({ id, userId: 1001, status: 1 });
  expect([...(await idsOf('')), ...(await idsOf('userId=1001&status=1'))]).not.toContain(id);
  expect(await ask('comment/save', { bizType: 0, targetId: id, content: '好' })).toBe(404);
  await ask('/api/_stand-in/shop/pass-post', { id });
  expect(await idsOf('')).toContain(id);
  expect(await ask(`post/detail?id=${id}`)).toMatchObject({ mobile: '138****8000' });
  expect(await ask('post/publish', { ...writing, postid: id })).toBe(403);
  expect(await ask('post/delete', { id })).toBe(403);

  await asAuthor();
  // This draft remembers the post it edits, so publishing it with the draft's id alone updates
  // that post and returns the same id.
  const edit = await ask('draft/save', { ...writing, postid: id });
  expect(await ask('post/publish', { ...writing, id: edit })).toBe(id);
  expect(await idsOf('')).not.toContain(id);
});

test('a like counts once and, like a comment, is told to the author; collecting fills the collection', async () => {
  const { id, likers } = forum().posts.find(({ userId, status }) => userId === 1001 && status === 2)!;
  const before = messagesOf('user:1001').length;
  await asReader();
  await ask('post/votedup', { id });
  // `likers.length` is read after both requests, so the check relies on `setLike` leaving the old
  // array unchanged.
  expect(await ask('post/votedup', { id })).toBe(likers.length + 1);
  const comment = await ask('comment/save', { bizType: 0, targetId: id, content: '好' });
  await toggleCollect(id);
  expect(await ask('save/page')).toMatchObject({ data: [{ postId: id }] });
  await toggleCollect(id, false);
  expect(await ask('save/page')).toMatchObject({ data: [] });
  // New messages come first: with 3 before and 5 now, `slice(0, -3)` keeps the 2 new ones. It
  // needs at least one earlier message, because `slice(0, -0)` is empty.
  const news = messagesOf('user:1001').slice(0, -before);
  expect(news.map(({ messageTitle }) => messageTitle)).toEqual(['评论了你的帖子', '赞了你的帖子']);

  await asAuthor();
  expect(await ask('comment/delete', { id: comment })).toBe(403);
  await ask('comment/save', { bizType: 1, targetId: comment, content: '谢谢' });
  await asReader();
  expect(await ask('/api/web/misc/message/unreadCount?messageTypeId=10')).toBe(1);
  expect(await ask('/api/web/misc/message/unreadCount?messageTypeId=1')).toBe(0);
});

test('one large page holds what the small ones hold, and the cursor survives a new post', async () => {
  const all = await idsOf('pageSize=120');
  await ask('/api/_stand-in/shop/pass-post', {});
  expect(all).toHaveLength(120);
  // If a post enters above the cursor, `all[109]` moves to index 110 and the page starts at 111,
  // which is the old index 110. The page number alone would start at 110 and repeat that row.
  expect(await idsOf(`pageNo=12&nodeId=${all[109]}`)).toEqual(all.slice(110));
});

test("purchases are the signed-in buyer's paid goods of the types asked for, each once", async () => {
  const bought = { userId: 1000, paidBy: 'alipay-app' };
  // `paidBy` must come after the spread to override it and leave this order unpaid.
  seedOrder({ ...bought, goods: [{ name: '野草', type: 3 }], paidBy: undefined });
  for (const name of ['呐喊', '彷徨']) seedOrder({ ...bought, goods: [{ name, type: 3 }] });
  await asReader();
  // The buyer id in the address is not the signed-in shopper's, 1000, so the rows must come from
  // the session.
  const path = '/api/trade/statistics/trade/buyer/skus/paging?buyerId=1001&itemBusinessTypes=';
  const rows = await ask(`${path}3&itemBusinessTypes=2`);
  expect(rows).toMatchObject(['彷徨', '呐喊'].map((name) => ({ itemId: itemNamed(name, 3).id })));
  expect(await ask(`${path}2`)).toEqual([]);
});

test("others see neither a user's drafts nor the comments of a post that awaits its review", async () => {
  const post = forum().posts.find(({ userId, status }) => userId === 1001 && status === 2)!;
  await asAuthor();
  // The comment has to be saved before the edit, since a post awaiting review takes no comments
  // from others.
  await ask('comment/save', { bizType: 0, targetId: post.id, content: '好' });
  await ask('draft/save', writing);
  await ask('post/publish', { ...writing, postid: post.id });
  await asReader();
  expect(await ask('draft/page')).toEqual([]);
  expect(await ask(`comment/list?postId=${post.id}`)).toMatchObject({ commentInfos: [] });
});
