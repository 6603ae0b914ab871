import { createContext, useMemo } from 'react';
import { Part } from '../../app/hub';
import type { Section, ShareSettings } from '../records';
import type { PageServices } from './contract';
import { useGotoPage } from './useGotoPage';

/** Identifies a page, and holds the services for its components. */
export interface PageProps {
  path: string;
  /** The shop that owns the page. */
  owner?: string;
  /** Which part of the page to show. Defaults to its body. */
  partKey?: string;
  isPreview?: boolean;
  params?: object;
  /** Overrides or extends the page's services. Must be referentially stable. */
  inject?: Partial<PageServices>;
  pageExt?: ShareSettings;
}

/** Counts the outer page's refreshes, so that nested pages reload with it. */
export const RefreshContext = createContext(0);

export const noSections: readonly Section[] = [];
const noPages: readonly string[] = [];

/** `around` lists the enclosing pages. */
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
