import type { ReactNode } from 'react';
import { isWeb } from '../../platform/flags';
import { PagedView } from './PagedView';
import type { PagedProps } from './PagedView';
import type { ScrollTarget } from './types';
import { useNumberedPages } from './use-numbered-pages';
import type { NumberedPagesProps } from './use-numbered-pages';

export interface PaginationProps<Row> extends PagedProps<Row>, NumberedPagesProps<Row> {
  /** Pages are known by the number of rows before them, in place of page numbers. */
  isAfter?: boolean;
  /** Every change of its value glides to the top. */
  shouldToTop?: unknown;
  /** Where to go, in place of the top, when the list starts again. */
  toSpecifyPosition?: ScrollTarget;
  /** In place of the empty view. */
  emptyComponent?: ReactNode;
}

/**
 * The paged list of the shop. It keeps no rows: it asks its owner for the next page and shows what the owner
 * has. The first page is the owner's to load, usually when the screen is entered.
 */
export function Pagination<Row>(props: PaginationProps<Row>) {
  const pages = useNumberedPages(props);
  return (
    <PagedView
      {...props}
      pages={pages}
      isEmpty={props.dataList?.empty}
      scrollThrottle={100}
      // At the very top, phones would hand the scrolling to the page around the list.
      opensAt={isWeb ? 0 : 1}
    />
  );
}
