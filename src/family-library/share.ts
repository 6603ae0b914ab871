/*
 * Builds the title, text, link and picture for sharing a library or a single book. Both links go
 * through `shareLink`, which adds the owner's display name so that the page opened from it can
 * show whose books they are.
 */
import type { ShareData } from '../accounts/parts';
import type { BaseUser } from '../app/base-user';
import { getMallAppDomain, isWeb, isWechat, scheme, showNickName } from '../app/hub';
import { settings } from '../base/settings';
import { BOOK_STATUS, type FavoriteBook } from './records';

/**
 * True in the native app and inside WeChat, false in other browsers.
 */
export const hasShare = !isWeb || isWechat;

/** The name shown for a sharer whose link has none. */
export const UNNAMED_SHARER = '分享人';

type SharedPage = 'list' | 'detail';

export const sharePath = {
  list: '/family-library-share',
  detail: '/family-library-share/detail',
  /** The absolute URL. */
  get: (name: SharedPage): string => getMallAppDomain() + sharePath[name],
};

/**
 * An empty username falls back to the nickname; `showNickName` also gets the mobile number, for
 * when neither is set.
 */
const displayNameOf = ({ username, nickname, mobile }: BaseUser) =>
  showNickName(username || nickname, mobile);

const shareLink = (name: SharedPage, query: string, owner: BaseUser) =>
  `${scheme}://${sharePath.get(name)}?${query}&sharerNickName=${encodeURIComponent(displayNameOf(owner))}`;

/**
 * The picture is the cover of the first book that passed review. If that book has no cover, the
 * default picture is used, not the next book's cover.
 */
export const libraryShareData = (owner: BaseUser, books: readonly FavoriteBook[]): ShareData => ({
  title: `${displayNameOf(owner)}的家庭图书馆`,
  desc: '家庭图书馆，我的的阅读世界，深入了解我的最佳方式',
  link: shareLink('list', `sharer=${owner.id}`, owner),
  imgUrl: books.find(({ status }) => status === BOOK_STATUS.access)?.cover || settings.coverPicture,
});

export const bookShareData = (owner: BaseUser, book: FavoriteBook): ShareData => ({
  title: book.bookName,
  desc: '藏书分享，以书会友。与你共享私家藏书；',
  link: shareLink('detail', `id=${book.id}`, owner),
  imgUrl: book.cover,
});
