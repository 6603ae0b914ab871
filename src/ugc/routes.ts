/*
 * Declares the forum's routes with their paths, parameters and login requirements. Their names
 * must match the keys of screens in the registry.
 */
import { defineRoutes } from '../app/navigation/routes';
import type { NamesOf } from '../app/navigation/types';

/**
 * shareDataOf spells out the PostDetail path and its isShare parameter by itself, so a change to
 * either must be made there too.
 */
export const postRoutes = defineRoutes({
  Discover: { path: 'discover', tab: { label: '发现', icon: 'faxian1' } },
  /** `type` is one of `EDITOR_TYPE`. */
  ForumPost: {
    path: 'ugc/post',
    login: true,
    inProgress: true,
    swipeBack: false,
    params: { type: 'number' },
  },
  PostChooseItem: { path: 'ugc/post/choose-item', login: true },
  PostDetail: { path: 'ugc/post-detail/:id', params: { isShare: 'flag' } },
  MyPost: { path: 'ugc/my-post', login: true, params: { id: 'id', tabIndex: 'number' } },
  OtherPost: { path: 'ugc/other-post', params: { id: 'id!' } },
  /** `id` is the post's here, and the comment's in `AllComment`. */
  CommentList: { path: 'ugc/comment-list', login: true, params: { id: 'id!' } },
  AllComment: { path: 'ugc/all-comment-list', login: true, params: { id: 'id!', postId: 'id' } },
  MyComment: { path: 'ugc/my-comment-list' },
});

/**
 * Merges these route names into the app-wide Routes type.
 */
declare module '../app/navigation/types' {
  interface Routes extends NamesOf<typeof postRoutes> {}
}
