import { memo, useEffect, useEffectEvent, useMemo, useState, type ReactNode } from 'react';
import { useOnReturn, useRoute } from '../../app/hub';
import { Empty, NoNetwork, NoPage, Toast } from '../../kit';
import type { PageSettings } from '../records';
import { RefreshContext, noSections, usePageServices } from './nesting';
import { PageSkeleton } from './PageSkeleton';
import { SectionList, firstSections, type ScrollingProps } from './SectionList';
import { SectionView } from './SectionView';
import { fillsPage, useDrawable } from './components';
import { shareSettingsOf } from './share';
import { useDesignPage } from './useDesignPage';

interface DesignPageProps extends ScrollingProps {
  path: string;
  /** With it the shopper refreshes the page by pulling it; without it every return to the screen does. */
  onPull?: () => void;
  /** Called with the page's settings, or with nothing when the page doesn't exist. */
  onPage?: (page: PageSettings | undefined) => void;
  /** Shown while the page is on its way, where it has a shape of its own. */
  outline?: ReactNode;
}

/**
 * A designed page that fills its screen and scrolls, with all that can happen on the way to it. What it is given
 * should stay the same between draws: folding a header or showing a button must leave the page alone.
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
  const { loaded, failure, isAsking, refresh } = useDesignPage(query);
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
    if (failure?.status && failure.status !== 404) Toast.info(failure.message);
  }, [failure]);

  const sections = useDrawable(loaded?.sections ?? noSections);
  if (isGone) return <NoPage />;
  if (!loaded) {
    if (!failure && isAsking && outline) return outline;
    if (!failure) return <PageSkeleton top={scrolling.top} isEmpty={!isAsking} />;
    if (!failure.status) return <NoNetwork refresh={pull} />;
    const again = { text: '重新加载', loading: isAsking, onClick: () => void pull() };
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
