import { clearStore, getStore, setStore } from '../base/storage';
import type { EditorOpening } from '../ugc/editor/form';

// The post that was in the editor when the app went to the background, or when the login expired.

interface UnsentPost extends EditorOpening {
  userId: number | string | undefined;
}
const KEY = 'ugcPostData';

export const keepUnsentPost = (post: UnsentPost) => setStore(KEY, post);
export const forgetUnsentPost = () => clearStore(KEY);
export const hasUnsentPost = async () => !!(await getStore(KEY));

/** Only its author gets it. Another user removes it; while nobody is signed in it waits. */
export async function unsentPostOf(userId: UnsentPost['userId']): Promise<EditorOpening | undefined> {
  const post = userId === undefined ? undefined : await getStore<UnsentPost>(KEY);
  if (!post || post.userId === userId) return post;
  await forgetUnsentPost();
  return undefined;
}
