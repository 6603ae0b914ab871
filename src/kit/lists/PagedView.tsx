import { useCallback, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import type { ReactNode, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { ListView } from './ListView';
import type { PageRequest } from './paged';
import { EmptyView, FailedView, ListEnd } from './PagedParts';
import type { EmptyViewProps } from './PagedParts';
import type { ListHandle, ListViewProps, ScrollEvent, ScrollTarget } from './types';
import type { Pages } from './use-pages';

/** What goes to the list as it comes. */
type Passed =
  | 'keyOf'
  | 'columns'
  | 'gap'
  | 'horizontal'
  | 'scrollEnabled'
  | 'onContentSizeChange'
  | 'onTouchStart'
  | 'onTouchMove'
  | 'onTouchEnd'
  | 'style'
  | 'label'
  | 'testID';

/** What all paged lists take. */
export interface PagedProps<Row> extends EmptyViewProps, Pick<ListViewProps<Row>, Passed> {
  /** Fetches a page. Its promise settles with the request: that is how the list learns of a failure. */
  getData?(request: PageRequest<Row>): Promise<unknown>;
  /** Further keys of every request. */
  args?: Record<string, unknown>;
  /** The owner's request runs. */
  loading?: boolean;
  /** How the owner's last request failed. `useEffectState` gives it together with `loading`. */
  failure?: unknown;
  /** Every change of its value starts again from the first page. */
  shouldChange?: unknown;
  /** Keep its identity between draws, or every row is drawn again with the list. */
  renderRow(row: Row, section: string, position: string): ReactNode;
  renderHeader?(): ReactNode;
  renderFooter?(): ReactNode;
  /** In place of asking for the next page. */
  onEndReached?(): void;
  onScroll?(event: ScrollEvent): void;
  initialListSize?: number;
  contentContainerStyle?: StyleProp<ViewStyle>;
  ref?: Ref<ListHandle>;
}

interface PagedViewProps<Row>
  extends
    PagedProps<Row>,
    Pick<ListViewProps<Row>, 'separator' | 'endDistance' | 'showsScrollBar' | 'scrollThrottle'> {
  pages: Pages<Row>;
  /** Every change of its value glides to the top. */
  shouldToTop?: unknown;
  /** Where to go, in place of the top, when the list starts again. */
  toSpecifyPosition?: ScrollTarget;
  /** How far from its top the list opens. */
  opensAt?: number;
  /** The owner has said that there are no rows. */
  isEmpty?: boolean;
  /** In place of the empty view. */
  emptyComponent?: ReactNode;
  /** Header and footer stay when there are no rows. */
  framed?: boolean;
  indicator?: string;
}

/** An owner that starts its first request a moment later must not be met with "nothing here". */
const patience = 300;

/** The rows of a paged list, or what stands for them: the indicator, the failure, the empty view. */
export function PagedView<Row>(props: PagedViewProps<Row>) {
  const { pages, renderRow, shouldChange, shouldToTop, opensAt, ref } = props;
  const { rows, busy, failed } = pages;
  const hasRows = rows.length > 0;
  const list = useRef<ListHandle>(null);
  const scrolled = useRef(false);
  const marks = useRef({ change: shouldChange, top: shouldToTop });

  const restart = useEffectEvent((mark: unknown) => {
    if (marks.current.change === mark) return;
    marks.current.change = mark;
    list.current?.scrollTo(props.toSpecifyPosition ?? { y: 0, animated: false });
    void pages.restart();
  });
  const glideToTop = useEffectEvent((mark: unknown) => {
    if (marks.current.top === mark) return;
    marks.current.top = mark;
    list.current?.scrollTo({ y: 0 });
  });
  useEffect(() => restart(shouldChange), [shouldChange]);
  useEffect(() => glideToTop(shouldToTop), [shouldToTop]);
  useEffect(() => {
    if (hasRows && opensAt && !scrolled.current) list.current?.scrollTo({ y: opensAt, animated: false });
  }, [hasRows, opensAt]);

  const [isPatient, setPatient] = useState(true);
  if (busy && isPatient) setPatient(false);
  useEffect(() => {
    const timer = setTimeout(() => setPatient(false), patience);
    return () => clearTimeout(timer);
  }, []);

  useImperativeHandle(
    ref,
    () => ({
      scrollTo: (target) => list.current?.scrollTo(target),
      offset: () => list.current?.offset() ?? 0,
    }),
    [],
  );
  const drawRow = useCallback((row: Row, index: number) => renderRow(row, 's1', String(index)), [renderRow]);

  const footer = props.renderFooter?.();
  const end = footer ?? <ListEnd pages={pages} indicator={props.indicator} />;
  const insteadOfRows = () => {
    if (failed) return <FailedView retry={pages.retry} />;
    return props.isEmpty || !isPatient ? (props.emptyComponent ?? <EmptyView {...props} />) : null;
  };
  if (!hasRows && !props.framed) return busy ? end : insteadOfRows();

  const { keyOf, columns, gap, horizontal, scrollEnabled, onContentSizeChange, style, label, testID } = props;
  const { onTouchStart, onTouchMove, onTouchEnd, separator, endDistance, showsScrollBar, scrollThrottle } =
    props;
  return (
    <ListView
      {...{ rows, keyOf, columns, gap, horizontal, scrollEnabled, onContentSizeChange, style, label, testID }}
      {...{ onTouchStart, onTouchMove, onTouchEnd, separator, endDistance, showsScrollBar, scrollThrottle }}
      ref={list}
      renderRow={drawRow}
      header={props.renderHeader?.()}
      footer={hasRows || busy ? end : footer}
      empty={busy ? null : insteadOfRows()}
      initialRows={props.initialListSize}
      contentStyle={props.contentContainerStyle}
      onEnd={props.onEndReached ?? pages.next}
      onScroll={(event) => {
        scrolled.current = true;
        props.onScroll?.(event);
      }}
      // Inside a designed page the page itself is pulled.
      onRefresh={props.getData && !props.isDesignPart ? pages.restart : undefined}
    />
  );
}
