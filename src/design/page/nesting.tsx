import { createContext, useMemo } from 'react';
import { Part } from '../../app/hub';
import type { Section, ShareSettings } from '../records';
import type { PageServices } from './contract';
import { useGotoPage } from './useGotoPage';

/** Which page it is, and what it offers to its components. */
export interface PageProps {
  path: string;
  /** The shop whose page it is. */
  owner?: string;
  /** Which part of the page; its body unless given. */
  partKey?: string;
  isPreview?: boolean;
  params?: object;
  /** Replaces or adds to the page's services. Keep its identity between draws. */
  inject?: Partial<PageServices>;
  pageExt?: ShareSettings;
}

/** Counts the outer page's refreshes, so that nested pages reload with it. */
export const RefreshContext = createContext(0);

export const noSections: readonly Section[] = [];
const noPages: readonly string[] = [];

/** `around`: the pages that this one stands in. */
export function usePageServices(props: PageProps, around = noPages): PageServices {
  const { path, owner, partKey, isPreview, params, inject, pageExt } = props;
  const gotoPage = useGotoPage();
  return useMemo(() => {
    const outer = [...around, path];
    return {
      gotoPage,
      pagePath: path,
      shareData: pageExt,
      renderDesignPage: (inner) =>
        // A page nested in itself would recurse for ever.
        outer.includes(inner) ? null : (
          <Part
            name="NestedDesignPage"
            key={inner}
            {...{ owner, partKey, isPreview, params, inject, pageExt }}
            path={inner}
            around={outer}
          />
        ),
      ...inject,
    };
  }, [gotoPage, path, owner, partKey, isPreview, params, inject, pageExt, around]);
}
