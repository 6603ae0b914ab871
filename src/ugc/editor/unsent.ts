import { clearStore, setStore } from '../../app/hub';
import { UNSENT_POST_KEY, unsentPostOf, type UnsentPost } from '../../app/unsent-post';
import {
  EDITOR_TYPE,
  editableBlocks,
  type EditorOpening,
  type EditorType,
  type PostEditorForm,
} from './form';

// One unsent post is kept for each subject, so that writing a new post never loses an unsent edit.

type UserId = UnsentPost['userId'];

const NEW_POST = 'new';
export const subjectOf = ({ postid, id }: PostEditorForm) =>
  postid ? `post ${postid}` : id ? `draft ${id}` : NEW_POST;

let queue: Promise<unknown> = Promise.resolve();

/** Changes are queued, since all the posts share one record. */
function change(userId: UserId, edit: (posts: UnsentPost[]) => UnsentPost[]) {
  queue = queue
    .then(async () => {
      if (userId === undefined) return;
      const stored = await unsentPostOf(userId);
      const posts = stored ? [{ ...stored, earlier: undefined }, ...(stored.earlier ?? [])] : [];
      const [newest, ...earlier] = edit(posts);
      await (newest ? setStore(UNSENT_POST_KEY, { ...newest, earlier }) : clearStore(UNSENT_POST_KEY));
    })
    .catch((error: unknown) => console.log('[ugc] unsent post not stored', error));
  return queue;
}

const without = (posts: UnsentPost[], subject: string | undefined) =>
  posts.filter((post) => post.subject !== subject);

export const keepUnsentPost = (post: UnsentPost) =>
  change(post.userId, (posts) => [post, ...without(posts, post.subject)]);

export const forgetUnsentPost = (userId: UserId, subject: string) =>
  change(userId, (posts) => without(posts, subject));

/**
 * Removes and returns the newest unsent post. A new post never restores an edit, which would overwrite the
 * original.
 */
export async function takeUnsentPost(
  userId: UserId,
  openedAs: EditorType,
): Promise<EditorOpening | undefined> {
  let taken: UnsentPost | undefined;
  await change(userId, (posts) => {
    taken = posts.find(({ form }) => openedAs !== EDITOR_TYPE.new || subjectOf(form) === NEW_POST);
    return posts.filter((post) => post !== taken);
  });
  if (!taken) return undefined;
  const { type, form, postItemList } = taken;
  return { type, form: { ...form, content: editableBlocks(form.content) }, postItemList };
}
