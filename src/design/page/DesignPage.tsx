import { memo, useEffect, useEffectEvent, useMemo, useState, type ReactNode } from 'react';
import { reasonOf, useOnReturn, useRoute } from '../../app/hub';
import { Empty, NoNetwork, NoPage, Toast } from '../../kit';
import type { PageSettings } from '../records';
import { RefreshContext, noSections, usePageServices } from './nesting';
import { PageSkeleton } from './PageSkeleton';
import { SectionList, firstSections, type ScrollingProps } from './SectionList';
import { SectionView } from './SectionView';
import { fillsPage, useRenderableSections } from './components';
import { shareSettingsOf } from './share';
import { useDesignPage } from './useDesignPage';

interface DesignPageProps extends ScrollingProps {
  path: string;
  /** Enables pull-to-refresh. Without it the page refreshes on every return to the screen. */
  onPull?: () => void;
  /** Called with the page's settings, or with undefined if the page doesn't exist. */
  onPage?: (page: PageSettings | undefined) => void;
  /** A custom skeleton to show while the page loads. */
  outline?: ReactNode;
}

/**
 * A full-screen, scrolling designed page, with its loading and error states. Keep its props referentially
 * stable, so that folding a header or showing a button doesn't re-render it.
 */
export const DesignPage = memo(function DesignPage({
  path,
  onPull,
  onPage,
  outline,
  ...scrolling
}: DesignPageProps) {
  // The screen's initial parameters are sent with the page request.
  const [params] = useState(useRoute('Index', 'Activity', 'EbookBookstore').params);
  const query = { path, params, isPreview: params.isPreview === '1' };
  const { loaded, failure, isFetching, refresh } = useDesignPage(query);
  const isGone = failure?.status === 404;
  const pageExt = useMemo(() => loaded && shareSettingsOf(loaded.page), [loaded]);
  const services = usePageServices({ pageExt, ...query });
  const [refreshes, setRefreshes] = useState(0);
  const refreshAll = async () => {
    setRefreshes((count) => count + 1);
    return refresh();
  };
  useOnReturn(() => {
    if (!onPull) void refreshAll();
  });
  const pull = async () => {
    onPull?.();
    const error = await refreshAll();
    if (error && !error.status) Toast.info('当前网络异常，请稍等重试');
  };

  const shownPage = isGone ? undefined : loaded?.page;
  const tellPage = useEffectEvent((shown: PageSettings | undefined) => onPage?.(shown));
  useEffect(() => tellPage(shownPage), [shownPage]);
  useEffect(() => {
    // A 404 and a network failure have pages of their own; other failures are toasted.
    if (failure?.status && failure.status !== 404)
      Toast.info(reasonOf(failure) ?? '当前网络异常，请稍后重试');
  }, [failure]);

  const sections = useRenderableSections(loaded?.sections ?? noSections);
  if (isGone) return <NoPage />;
  if (!loaded) {
    if (!failure && isFetching && outline) return outline;
    if (!failure) return <PageSkeleton top={scrolling.top} isEmpty={!isFetching} />;
    if (!failure.status) return <NoNetwork refresh={pull} />;
    const again = { text: '重新加载', loading: isFetching, onClick: () => void pull() };
    return <Empty text="页面没有打开，请稍后重试" button={again} />;
  }
  if (sections.some(({ component }) => fillsPage.has(component)))
    return (
      <RefreshContext value={refreshes}>
        {scrolling.top}
        {sections.map((section, index) => (
          <SectionView
            key={section.id}
            section={section}
            services={services}
            isFirst={index < firstSections}
          />
        ))}
      </RefreshContext>
    );
  return (
    <RefreshContext value={refreshes}>
      <SectionList {...scrolling} sections={sections} services={services} onRefresh={onPull && pull} />
    </RefreshContext>
  );
});
