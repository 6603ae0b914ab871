import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import type { ReactNode } from 'react';
import { isWeb } from '../../platform/flags';
import { noRows } from './paged';
import type { PagedList } from './paged';
import { PagedView } from './PagedView';
import type { PagedHandle, PagedProps } from './PagedView';
import type { ScrollTarget } from './types';
import { usePages } from './use-pages';

export interface PaginationProps<Row> extends PagedProps<Row> {
  dataList?: PagedList<Row>;
  /** Pages are known by the number of rows before them, in place of page numbers. */
  isAfter?: boolean;
  pageNo?: number;
  /** 10 unless `args` name another. */
  pageSize?: number;
  /** Every change of its value glides to the top. */
  shouldToTop?: unknown;
  /** Where to go, in place of the top, when the list starts again. */
  toSpecifyPosition?: ScrollTarget;
  /** In place of the empty view. */
  emptyComponent?: ReactNode;
  /** Receives the list once it stands. */
  getListEl?(list: PagedHandle): void;
}

/**
 * The paged list of the shop. It keeps no rows: it asks its owner for the next page and shows what the owner
 * has. The first page is the owner's to load, usually when the screen is entered.
 */
export function Pagination<Row>({
  dataList = noRows,
  isAfter,
  pageNo,
  pageSize,
  getListEl,
  ref,
  ...props
}: PaginationProps<Row>) {
  const { getData, args, loading, failure } = props;
  const size = pageSize ?? pageSizeOf(args);
  const { total = 0, empty } = dataList;
  const pages = usePages({
    dataList,
    pageSize: size,
    pageNo,
    loading,
    failure,
    hasMore: ({ page, last }) => !empty && (isAfter ? !last : page < Math.ceil(total / size)),
    fetch: (page, oldList) => {
      const place = isAfter ? { afterId: oldList.length || null } : { pageNo: page };
      return getData?.({ oldList, ...place, pageSize: size, ...args });
    },
  });

  const list = useRef<PagedHandle>(null);
  useImperativeHandle(ref, () => list.current!, []);
  const hand = useEffectEvent(() => getListEl?.(list.current!));
  useEffect(() => hand(), []);

  return (
    <PagedView
      {...props}
      ref={list}
      pages={pages}
      isEmpty={empty}
      scrollThrottle={100}
      // At the very top, phones would hand the scrolling to the page around the list.
      opensAt={isWeb ? 0 : 1}
    />
  );
}

export const pageSizeOf = (args: Record<string, unknown> | undefined) => Number(args?.['pageSize']) || 10;
