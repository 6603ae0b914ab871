import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { isWeb } from '../../platform/flags';
import { getWindowHeight } from '../styles';
import { ListView } from './ListView';
import { EmptyView, FailedView, ListEnd } from './PagedParts';
import type { EmptyViewProps } from './PagedParts';
import type { ListHandle, ListViewProps, ScrollTarget } from './types';
import type { Pages } from './use-paged-list';

type Replaced = 'rows' | 'empty' | 'onEnd' | 'contentStyle';

export interface PaginationProps<Row> extends EmptyViewProps, Omit<ListViewProps<Row>, Replaced> {
  /** From `usePagedList`. */
  list: Pages<Row>;
  /** Stays above whatever the list shows: rows, indicator, failure or empty view. */
  header?: ReactNode;
  /** Below the last page in place of "没有更多啦", and below the empty view. */
  footer?: ReactNode;
  /** In place of the empty view. */
  emptyComponent?: ReactNode;
  /** Where the list scrolls when the query changes, in place of the top. */
  toSpecifyPosition?: ScrollTarget;
  /** The text beside the turning indicator. */
  indicator?: string;
  /** Inside a designed page the page itself is pulled, not the list. */
  isDesignPart?: boolean;
  contentContainerStyle?: StyleProp<ViewStyle>;
}

/** The rows of a paged list, or what stands for them: the indicator, the failure, the empty view. */
export function Pagination<Row>(props: PaginationProps<Row>) {
  const { list, footer, emptyComponent, toSpecifyPosition, indicator, isDesignPart, ref } = props;
  const { rows, status, query } = list;
  const view = useRef<ListHandle>(null);
  useImperativeHandle(
    ref,
    () => ({
      scrollTo: (target) => view.current?.scrollTo(target),
      offset: () => view.current?.offset() ?? 0,
    }),
    [],
  );

  const shownQuery = useRef(query);
  const rewind = useEffectEvent((next: string) => {
    if (shownQuery.current === next) return;
    shownQuery.current = next;
    view.current?.scrollTo(toSpecifyPosition ?? { y: 0, animated: false });
  });
  useEffect(() => rewind(query), [query]);

  const hasRows = status === 'ready';
  useEffect(() => {
    // At the very top, phones would hand the scrolling to the page around the list.
    if (hasRows && !isWeb && !view.current?.offset()) view.current?.scrollTo({ y: 1, animated: false });
  }, [hasRows]);

  const end = <ListEnd list={list} indicator={indicator} />;
  const isWhole = list.final && !list.failed;
  const insteadOfRows = {
    idle: null,
    ready: null,
    loading: end,
    failed: <FailedView retry={list.retry} refusal={list.refusal} />,
    empty: emptyComponent ?? <EmptyView {...props} />,
  }[status];

  const { renderRow, keyOf, columns, gap, header, separator, horizontal, style, label, testID } = props;
  const { endDistance, onScroll, scrollThrottle = 100, scrollEnabled, showsScrollBar, initialRows } = props;
  const { onContentSizeChange, onTouchStart, onTouchMove, onTouchEnd, refreshOffset, keepsRows } = props;
  return (
    <ListView
      {...{ rows, renderRow, keyOf, columns, gap, header, separator, horizontal, style, label, testID }}
      {...{ endDistance, onScroll, scrollThrottle, scrollEnabled, showsScrollBar, initialRows }}
      {...{ onContentSizeChange, onTouchStart, onTouchMove, onTouchEnd, refreshOffset, keepsRows }}
      ref={view}
      // Without rows the list must stay long enough to rest at `toSpecifyPosition`.
      empty={<View style={!!toSpecifyPosition?.y && { minHeight: getWindowHeight() }}>{insteadOfRows}</View>}
      footer={hasRows ? (isWhole && footer) || end : status === 'empty' && footer}
      contentStyle={props.contentContainerStyle}
      onEnd={list.final ? undefined : list.next}
      onRefresh={props.onRefresh ?? (isDesignPart || status === 'idle' ? undefined : list.restart)}
    />
  );
}

/** The face of the library's, the lessons' and the gift cards' lists: it asks at the very end, without a text. */
export function PaginationFlatList<Row>(props: PaginationProps<Row>) {
  return <Pagination indicator="" endDistance={10} {...props} />;
}
