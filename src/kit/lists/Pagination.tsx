import { use, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { isWeb } from '../../platform/flags';
import { getWindowHeight } from '../styles';
import { ListView } from './ListView';
import { FollowedContext, InListContext } from './nesting';
import { EmptyView, FailedView, ListEnd } from './PagedParts';
import type { EmptyViewProps } from './PagedParts';
import type { ListHandle, ListViewProps, ScrollTarget } from './types';
import type { Pages } from './use-paged-list';

type Replaced = 'rows' | 'empty' | 'onEnd' | 'contentStyle';

export interface PaginationProps<Row> extends EmptyViewProps, Omit<ListViewProps<Row>, Replaced> {
  /** From `usePagedList`. */
  list: Pages<Row>;
  /** Always shown, above the rows or the loading, error or empty view. */
  header?: ReactNode;
  /** Replaces "没有更多啦" after the last page, and is also shown below the empty view. */
  footer?: ReactNode;
  /** Replaces the default empty view. */
  emptyComponent?: ReactNode;
  /** Where the list scrolls to when the query changes; the top by default. */
  toSpecifyPosition?: ScrollTarget;
  /** The text beside the spinner. */
  indicator?: string;
  /** Disables pull to refresh, for a list inside a designed page that has its own. */
  isDesignPart?: boolean;
  contentContainerStyle?: StyleProp<ViewStyle>;
}

/** Renders a paged list: its rows, or its loading, error or empty view. */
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

  const isInner = use(InListContext) && !props.horizontal;
  const isFollowed = use(FollowedContext) && isInner;
  const [firstQuery] = useState(query);
  const shownQuery = useRef(query);
  const rewind = useEffectEvent((next: string) => {
    if (shownQuery.current === next) return;
    shownQuery.current = next;
    view.current?.scrollTo(toSpecifyPosition ?? { y: 0, animated: false });
  });
  useEffect(() => rewind(query), [query]);

  const hasRows = status === 'ready';
  useEffect(() => {
    // At offset 0, phones would pass the scroll gesture to the surrounding page.
    if (hasRows && !isWeb && !view.current?.offset()) view.current?.scrollTo({ y: 1, animated: false });
  }, [hasRows]);

  // Even without rows, the list must be tall enough to stay scrolled to `toSpecifyPosition`, and the page around an
  // inner list to where it was. What follows the list waits below the window, or the rows would push it down.
  const staysTall =
    !!toSpecifyPosition?.y || (isInner && status === 'loading' && (isFollowed || query !== firstQuery));
  const end = <ListEnd list={list} indicator={indicator} isFollowed={isFollowed} />;
  const isWhole = list.final && !list.failed;
  const placeholder = {
    idle: null,
    ready: null,
    loading: end,
    failed: <FailedView retry={list.retry} failure={list.failure} />,
    empty: emptyComponent ?? <EmptyView {...props} />,
  }[status];

  const { renderRow, keyOf, columns, gap, header, separator, horizontal, style, label, testID } = props;
  const { endDistance, onScroll, scrollThrottle = 100, scrollEnabled, showsScrollBar, initialRows } = props;
  const { onContentSizeChange, onTouchStart, onTouchMove, onTouchEnd } = props;
  const { refreshOffset, keepsRows, growsAbove } = props;
  return (
    <ListView
      {...{ rows, renderRow, keyOf, columns, gap, header, separator, horizontal, style, label, testID }}
      {...{ endDistance, onScroll, scrollThrottle, scrollEnabled, showsScrollBar, initialRows }}
      {...{ onContentSizeChange, onTouchStart, onTouchMove, onTouchEnd }}
      {...{ refreshOffset, keepsRows, growsAbove }}
      ref={view}
      empty={<View style={staysTall && { minHeight: getWindowHeight() }}>{placeholder}</View>}
      footer={hasRows ? (isWhole && footer) || end : status === 'empty' && footer}
      contentStyle={props.contentContainerStyle}
      onEnd={list.final || list.isPaused || isFollowed ? undefined : list.next}
      onRefresh={props.onRefresh ?? (isDesignPart || status === 'idle' ? undefined : list.restart)}
    />
  );
}

/** The variant for the library, lesson and gift card lists: loads more only at the very end, with a bare spinner. */
export function PaginationFlatList<Row>(props: PaginationProps<Row>) {
  return <Pagination indicator="" endDistance={10} {...props} />;
}
