import type { ReactNode } from 'react';
import { ListView } from '../lists/ListView';
import type { ListViewProps } from '../lists/types';

type Passed =
  | 'onScroll'
  | 'scrollThrottle'
  | 'onRefresh'
  | 'scrollEnabled'
  | 'showsScrollBar'
  | 'contentStyle'
  | 'style'
  | 'testID'
  | 'ref';

const noRows: never[] = [];
const drawNothing = () => null;

/** A scroll view for a page that isn't a list. `onRefresh` enables pull to refresh. */
export function PageScroll({
  children,
  ...props
}: Pick<ListViewProps<never>, Passed> & { children: ReactNode }) {
  return <ListView {...props} rows={noRows} renderRow={drawNothing} header={children} />;
}
