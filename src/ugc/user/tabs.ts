import { POST_STATUS } from '../tables';

export const REJECTED_TAB = 3;
export const DRAFTS_TAB = 4;

/** `status` is what the post list is asked for; empty for all. */
export const statusTabs = [
  { key: 0, title: '全部', status: '' },
  { key: 1, title: '已发布', status: POST_STATUS.published },
  { key: 2, title: '待审核', status: POST_STATUS.waiting },
  { key: REJECTED_TAB, title: '未通过', status: POST_STATUS.rejected },
  { key: DRAFTS_TAB, title: '草稿箱', status: '' },
] as const;
