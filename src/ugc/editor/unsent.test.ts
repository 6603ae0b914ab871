/*
 * Tests that unsent posts are kept per user and per subject, and that taking one removes it.
 */
import { expect, test } from 'vitest';
import { EDITOR_TYPE, newPost } from './form';
import { keepUnsentPost, subjectOf, takeUnsentPost } from './unsent';

function keep(userId: number, fields: { title: string; postid?: number }) {
  const form = { ...newPost().form, ...fields };
  return keepUnsentPost({ ...newPost(), form, userId, subject: subjectOf(form) });
}
const take = async (userId: number, type: number) => (await takeUnsentPost(userId, type))?.form.title;

test('an unsent edit outlasts a new post, and each comes back once', async () => {
  await keep(1, { title: '改稿', postid: 7 });
  await keep(1, { title: '新帖' });
  // The second take finds just the edit of post 7, which a new post must not restore, so it
  // returns undefined. The edit stays stored for the next line.
  expect([await take(1, EDITOR_TYPE.new), await take(1, EDITOR_TYPE.new)]).toEqual(['新帖', undefined]);
  expect(await take(1, EDITOR_TYPE.unsent)).toBe('改稿');
});

test("another user never gets the author's unsent post", async () => {
  await keep(1, { title: '新帖' });
  expect(await take(2, EDITOR_TYPE.new)).toBeUndefined();
});
