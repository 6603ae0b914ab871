import { clearStore, getStore } from '../base/storage';
import type { EditorOpening } from '../ugc/editor/form';

// The post that was in the editor when the app went to the background, or when the login expired.

export interface UnsentPost extends EditorOpening {
  userId: number | string | undefined;
  /** What the editor was opened for: a post, a draft, or a new post. */
  subject?: string;
  /** The author's unsent posts with other subjects, the newest first. */
  earlier?: UnsentPost[];
}
export const UNSENT_POST_KEY = 'ugcPostData';

export const hasUnsentPost = async () => !!(await getStore(UNSENT_POST_KEY));

/** Returns the unsent post to its author. Deletes it if another user is signed in; keeps it for a guest. */
export async function unsentPostOf(userId: UnsentPost['userId']): Promise<UnsentPost | undefined> {
  const post = userId === undefined ? undefined : await getStore<UnsentPost>(UNSENT_POST_KEY);
  if (!post || post.userId === userId) return post;
  await clearStore(UNSENT_POST_KEY);
  return undefined;
}
