import {
  memo,
  useCallback,
  useEffect,
  useEffectEvent,
  useMemo,
  useRef,
  useState,
  type ReactNode,
  type Ref,
} from 'react';
import { useRoute } from '../../app/hub';
import { Empty, ListView, NoNetwork, NoPage, Toast } from '../../kit';
import type { ListHandle, ScrollEvent } from '../../kit';
import type { PageSettings, Section } from '../records';
import { RefreshContext, noSections, usePageServices, type PageProps } from './DesignPart';
import { shareSettingsOf } from './share';
import { PageSkeleton } from './PageSkeleton';
import { SectionView } from './SectionView';
import { fillsPage, useDrawable } from './components';
import { useDesignPage } from './useDesignPage';
import { useReturn } from './useReturn';

interface DesignPageProps extends PageProps {
  /** With it the shopper refreshes the page by pulling it; without it every return to the screen does. */
  onPull?: () => void;
  /** Tells the page's title and more; nothing for a page that isn't there. */
  onPage?: (page: PageSettings | undefined) => void;
  /** Above the sections, scrolling with them. */
  top?: ReactNode;
  /** Of a header that lies over the page: what is pulled shows below it. */
  topHeight?: number;
  /** Tells when the page is scrolled further than `scrolledFrom`, and when it is back. */
  onScrolled?: (isScrolled: boolean) => void;
  scrolledFrom?: number;
  ref?: Ref<ListHandle>;
}

/** The sections that a window shows at once: their pictures load before all others. */
const firstSections = 5;

/**
 * A designed page that fills its screen and scrolls, with all that can happen on the way to it. What it is given
 * should stay the same between draws: folding a header or showing a button must leave the page alone.
 */
export const DesignPage = memo(function DesignPage({
  onPull,
  onPage,
  top,
  topHeight,
  onScrolled,
  scrolledFrom = 0,
  ref,
  ...page
}: DesignPageProps) {
  const { params } = useRoute<{ isPreview?: string }>();
  const query = { params, isPreview: params.isPreview === '1', ...page };
  const { loaded, failure, isAsking, refresh } = useDesignPage(query);
  const isGone = failure?.status === 404;
  const pageExt = useMemo(() => loaded && shareSettingsOf(loaded.page), [loaded]);
  const services = usePageServices({ pageExt, ...query });
  const [refreshes, setRefreshes] = useState(0);
  const refreshAll = async () => {
    setRefreshes((count) => count + 1);
    return refresh();
  };
  useReturn(() => {
    if (!onPull) void refreshAll();
  });
  const pull = async () => {
    onPull?.();
    const trouble = await refreshAll();
    if (trouble && !trouble.status) Toast.info('当前网络异常，请稍等重试');
  };

  const shownPage = isGone ? undefined : loaded?.page;
  const tellPage = useEffectEvent((shown: PageSettings | undefined) => onPage?.(shown));
  useEffect(() => tellPage(shownPage), [shownPage]);
  useEffect(() => {
    // What has no page of its own to show it.
    if (failure?.status && failure.status !== 404) Toast.info(failure.message);
  }, [failure]);

  const wasScrolled = useRef(false);
  const scrolled = ({ nativeEvent: { contentOffset } }: ScrollEvent) => {
    const isScrolled = contentOffset.y > scrolledFrom;
    if (isScrolled !== wasScrolled.current) onScrolled?.(isScrolled);
    wasScrolled.current = isScrolled;
  };

  const sections = useDrawable(loaded?.sections ?? noSections);
  const drawSection = useCallback(
    (section: Section, index: number) => (
      <SectionView section={section} services={services} isFirst={index < firstSections} />
    ),
    [services],
  );

  if (isGone) return <NoPage />;
  if (!loaded) {
    if (!failure) return <PageSkeleton top={top} isEmpty={!isAsking} />;
    if (!failure.status) return <NoNetwork refresh={pull} />;
    const again = { text: '重新加载', onClick: () => void pull() };
    return <Empty text="页面没有打开，请稍后重试" button={again} />;
  }
  if (sections.some(({ component }) => fillsPage.has(component)))
    return (
      <RefreshContext value={refreshes}>
        {top}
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
      <ListView
        ref={ref}
        rows={sections}
        renderRow={drawSection}
        header={top}
        initialRows={firstSections}
        showsScrollBar={false}
        onScroll={scrolled}
        onRefresh={onPull && pull}
        refreshOffset={topHeight}
        keepsRows
      />
    </RefreshContext>
  );
});
