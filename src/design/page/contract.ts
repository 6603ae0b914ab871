import { createContext, use } from 'react';
import type { ReactNode } from 'react';
import { rowsOf } from '../../base/arrays';
import type { ShareSettings } from '../records';
import type { Framed } from './frame-style';

/** The services that a page passes to its components. Referentially stable for a given page. */
export interface PageServices {
  /** Components open all links through this. Does nothing for an empty link. */
  gotoPage: (link: string | null | undefined) => void;
  /** Renders another designed page inside this one. */
  renderDesignPage: (path: string) => ReactNode;
  pagePath: string;
  shareData?: ShareSettings;
  /** Set on a shop's page. */
  shopId?: string | number;
  publisherId?: string | number;
}

/**
 * The props of a designed page's component: the designer's settings, the server's data and the page's
 * services. Any setting can be missing.
 */
export type DesignProps<Settings extends object = {}, Data = never> = PageServices & {
  designContext: Partial<Settings> & Framed;
  serviceDatas: { _DATA_?: Data | '' | null };
};

/** Whether a component is visible when the page opens. Its pictures then load first. */
export const FirstViewContext = createContext(false);
export const useFirstView = () => use(FirstViewContext);

/** A component's data from the server, which sends '' or nothing when there is none. */
// oxlint-disable-next-line no-underscore-dangle -- the server's name for it
export const dataOf = <Data>({ _DATA_ }: { _DATA_?: Data | '' | null }): Data | undefined =>
  _DATA_ || undefined;

export const listOf = <Row>(serviceDatas: { _DATA_?: readonly Row[] | '' | null }) =>
  rowsOf(dataOf(serviceDatas));
