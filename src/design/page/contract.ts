import { createContext, use } from 'react';
import type { ReactNode } from 'react';
import type { ShareSettings } from '../records';
import type { Framed } from './frame-style';

/** What a page offers to its components. The record stays the same while the page does. */
export interface PageServices {
  /** The one way in which a component opens a link; nothing happens without one. */
  gotoPage: (link: string | null | undefined) => void;
  /** Another designed page inside this one. */
  renderDesignPage: (path: string) => ReactNode;
  pagePath: string;
  shareData?: ShareSettings;
  /** On a shop's page. */
  shopId?: string | number;
  publisherId?: string | number;
}

/**
 * What a component of a designed page is given: the settings that the page's designer saved, what the server
 * has prepared, and the page's services. Every setting can be missing.
 */
export type DesignProps<Settings extends object = {}, Data = never> = PageServices & {
  designContext: Partial<Settings> & Framed;
  serviceDatas: { _DATA_?: Data | '' | null };
};

/** Whether a component is seen at once on opening the page: its pictures then load before all others. */
export const FirstViewContext = createContext(false);
export const useFirstView = () => use(FirstViewContext);

/** What the server has prepared. It sends an empty text, or nothing, where there is nothing. */
// oxlint-disable-next-line no-underscore-dangle -- the server's name for it
export const dataOf = <Data>({ _DATA_ }: { _DATA_?: Data | '' | null }): Data | undefined =>
  _DATA_ || undefined;

export const listOf = <Row>(serviceDatas: {
  _DATA_?: readonly (Row | null | undefined)[] | '' | null;
}): Row[] => {
  const data = dataOf(serviceDatas);
  return Array.isArray(data) ? data.filter((row): row is Row => !!row) : [];
};
