/** How far a list has come with the pages of its rows. */
export interface Paging {
  rows: readonly unknown[];
  /** The last page that is here. */
  page: number;
  /** The page that was asked for last, and the rows it was to follow. */
  asked?: { page: number; oldList: readonly unknown[] };
  busy: boolean;
  failed: boolean;
  /** The answer itself said that nothing follows. */
  last: boolean;
}

export type PagingEvent =
  | { type: 'ask'; page: number; oldList: readonly unknown[] }
  | { type: 'rows'; rows: readonly unknown[]; pageSize: number }
  | { type: 'failure' }
  | { type: 'answer'; last: boolean };

const pagesOf = (rows: readonly unknown[], pageSize: number) =>
  Math.max(1, Math.ceil(rows.length / pageSize));

/** A list can be drawn anew over rows that were loaded before. */
export const pagingOf = (rows: readonly unknown[], pageSize: number, pageNo = 1): Paging => ({
  rows,
  page: Math.max(pageNo, pagesOf(rows, pageSize)),
  busy: false,
  failed: false,
  last: false,
});

/** After a failure the page stays what it was, so that the same one is asked for again. */
export function paging(state: Paging, event: PagingEvent): Paging {
  switch (event.type) {
    case 'ask':
      return {
        ...state,
        asked: { page: event.page, oldList: event.oldList },
        busy: true,
        failed: false,
        last: false,
      };
    case 'rows': {
      const { rows, pageSize } = event;
      const { asked } = state;
      const followed =
        asked &&
        rows.length >= asked.oldList.length &&
        rows[asked.oldList.length - 1] === asked.oldList.at(-1);
      // Rows that nobody here has asked for: their owner has loaded them anew.
      return { ...state, rows, failed: false, page: followed ? asked.page : pagesOf(rows, pageSize) };
    }
    case 'answer':
      return { ...state, busy: false, last: event.last };
    case 'failure':
      return { ...state, busy: false, failed: true };
  }
}
