/*
 * Wraps the library's endpoints in functions for the effects and screens. Missing lists become
 * empty ones here, so callers need no null check for them; a missing book detail is passed on as
 * null.
 */
import { api, ifUnanswered } from '../app/hub';
import type { PageQuery } from '../kit';
import { FL_PAGE_TYPE, type BookToSave, type NewByItem, type PageType } from './records';

export async function getBookList(query: PageQuery & PageType) {
  const call =
    query.type === FL_PAGE_TYPE.share
      ? 'GET /api/quiran/web/ugc/favoritebook/list-share'
      : 'GET /api/quiran/web/ugc/favoritebook/list';
  // A missing page counts as an empty library.
  return (await api(call, { query }))?.pagingVO ?? { data: [], total: 0 };
}

export const getFavoritebookDetail = (query: { favoriteBookId: string }) =>
  api('GET /api/quiran/web/ugc/favoritebook/detail', { query });

/** Returns which of the items are in the user's library. */
export async function flCheckByItemIds(itemIds: readonly number[]) {
  // With nothing to ask about, no request is sent.
  if (!itemIds.length) return [];
  // [12, 15] becomes "12,15".
  const query = { itemIds: itemIds.join() };
  return (await api('GET /api/quiran/web/ugc/favoritebook/determine', { query })) ?? [];
}

export const createByItem = (body: NewByItem) =>
  api('POST /api/quiran/web/ugc/favoritebook/create-by-item', { body });

/**
 * Shared by both ways of saving: its text tells the user that the result is unknown and that the
 * book may already be saved, so they look before trying again.
 */
const unansweredSave = ifUnanswered('未收到保存结果，藏书可能已经保存，请到家庭图书馆查看');

export const createByManual = (body: BookToSave) =>
  api('POST /api/quiran/web/ugc/favoritebook/create-by-manual', { body }).catch(unansweredSave);

export const editFavoritebook = (body: BookToSave & { id: number }) =>
  api('POST /api/quiran/web/ugc/favoritebook/edit', { body }).catch(unansweredSave);

export const delFavoriteBook = (body: { id: number }) =>
  api('POST /api/quiran/web/ugc/favoritebook/delete', { body });

const PRINTED_BOOKS = 2;

export const getTradeBuyerSkusPagingFL = (page: PageQuery) =>
  api('GET /api/trade/statistics/trade/buyer/skus/paging', {
    query: { ...page, itemBusinessTypes: PRINTED_BOOKS },
  });
