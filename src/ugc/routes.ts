import { defineRoutes } from '../app/navigation/routes';
import type { NamesOf } from '../app/navigation/types';

export const postRoutes = defineRoutes({
  Discover: { path: 'discover', tab: { label: '发现', icon: 'faxian1' } },
  ForumPost: { path: 'ugc/post', login: true },
  PostChooseItem: { path: 'ugc/post/choose-item', login: true },
  PostDetail: { path: 'ugc/post-detail/:id' },
  MyPost: { path: 'ugc/my-post', login: true },
  OtherPost: { path: 'ugc/other-post' },
  CommentList: { path: 'ugc/comment-list', login: true },
  AllComment: { path: 'ugc/all-comment-list', login: true },
  MyComment: { path: 'ugc/my-comment-list' },
});

declare module '../app/navigation/types' {
  interface Routes extends NamesOf<typeof postRoutes> {}
}
