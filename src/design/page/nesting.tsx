import { createContext, use, useDeferredValue, useEffect, useEffectEvent, useMemo, useRef } from 'react';
import { View, useWindowDimensions } from 'react-native';
import { ActivityIndicator, Button, Text, createStyles } from '../../kit';
import type { Section, ShareSettings } from '../records';
import { SectionView } from './SectionView';
import { fillsPage, useDrawable } from './components';
import type { PageServices } from './contract';
import type { LoadedPage } from './load';
import { useDesignPage } from './useDesignPage';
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

export function useRefreshOn(count: number, refresh: () => unknown) {
  const seen = useRef(count);
  const raise = useEffectEvent((next: number) => {
    if (next > 0 && next !== seen.current) void refresh();
    seen.current = next;
  });
  useEffect(() => raise(count), [count]);
}

export const noSections: readonly Section[] = [];
const noPages: readonly string[] = [];

interface SectionsProps {
  loaded: LoadedPage | undefined;
  services: PageServices;
  /** How high the page is until its sections come. */
  heightBefore?: number;
}

export function Sections({ loaded, services, heightBefore }: SectionsProps) {
  const sections = useDrawable(loaded?.sections ?? noSections);
  const drawn = useDeferredValue(sections, noSections);
  const isComing = !drawn.length && loaded?.sections.length !== 0;
  return (
    <View
      style={[
        drawn.some(({ component }) => fillsPage.has(component)) && styles.fill,
        isComing && { minHeight: heightBefore },
      ]}
    >
      {drawn.map((section) => (
        <SectionView key={section.id} section={section} services={services} />
      ))}
    </View>
  );
}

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
          <NestedDesignPage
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

function NestedDesignPage({ around, ...props }: PageProps & { around: readonly string[] }) {
  const { loaded, failure, isAsking, refresh } = useDesignPage(props);
  useRefreshOn(use(RefreshContext), refresh);
  const services = usePageServices(props, around);
  const { height } = useWindowDimensions();
  const isGone = failure?.status === 404;
  return (
    <>
      {!loaded && (failure || isAsking) && (
        <View style={styles.instead}>
          {failure && <Text kind="note">{isGone ? '未找到该页' : '载入出错'}</Text>}
          {isAsking ? (
            <ActivityIndicator />
          ) : (
            !isGone && (
              <Button size="small" onClick={() => void refresh()}>
                重新加载
              </Button>
            )
          )}
        </View>
      )}
      {/* The page around would jump to its top if another tab's content left nothing behind. */}
      <Sections loaded={loaded} services={services} heightBefore={height} />
    </>
  );
}

const styles = createStyles({
  fill: { flex: 1, minHeight: 0 },
  instead: { paddingVertical: 50, alignItems: 'center', gap: 16 },
});
