import { POST_STATUS } from '../tables';

export const REJECTED_TAB = 3;
export const DRAFTS_TAB = 4;

/** `status` filters the post list; empty means all. */
export const statusTabs = [
  { title: '全部', status: '' },
  { title: '已发布', status: POST_STATUS.published },
  { title: '待审核', status: POST_STATUS.waiting },
  { title: '未通过', status: POST_STATUS.rejected },
  { title: '草稿箱', status: '' },
] as const;
