import { memo, useCallback, useEffect, useEffectEvent, useMemo, useState, type ReactNode } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { reasonOf, useModule, useOnReturn, useRoute } from '../../app/hub';
import { Button, NoNetwork, Notice, Toast } from '../../kit';
import type { PageSettings } from '../records';
import { RefreshContext, noSections, usePageServices } from './nesting';
import { PageSkeleton } from './PageSkeleton';
import { SectionList, type ScrollingProps } from './SectionList';
import { SectionView } from './SectionView';
import { fillingSection, useRenderableSections } from './components';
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

function GonePage() {
  const { module: NoPage, failed, retry } = useModule('NoPage');
  if (NoPage) return <NoPage />;
  return failed && <NoNetwork refresh={retry} />;
}

/** With less room than this for the section that fills the page, the page scrolls instead. */
const MIN_FILL_HEIGHT = 320;

/**
 * A full-screen, scrolling designed page, with its loading and error states. Keep its props referentially
 * stable, so that folding a header or showing a button doesn't re-render it. (Inside of `memo(function …)` itself, React
 * 19.2 never updates what `useEffectEvent` calls.)
 */
export const DesignPage = memo((props: DesignPageProps) => <Page {...props} />);

function Page({ path, onPull, onPage, outline, ...scrolling }: DesignPageProps) {
  // The screen's initial parameters are sent with the page request.
  const [params] = useState(useRoute('Index', 'Activity', 'EbookBookstore').params);
  const query = { path, params, isPreview: params.isPreview === '1' };
  const { loaded, failure, isGone, isFetching, refresh } = useDesignPage(query);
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
    // A page that is gone and a network failure have screens of their own; other failures are toasted.
    if (failure?.status && !isGone) Toast.info(reasonOf(failure) ?? '当前网络异常，请稍后重试');
  }, [failure, isGone]);

  const [isTight, setTight] = useState(false);
  const checkRoom = useCallback(({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    // A covered page has no width.
    if (layout.width && layout.height < MIN_FILL_HEIGHT) setTight(true);
  }, []);
  const sections = useRenderableSections(loaded?.sections ?? noSections);
  if (isGone) return <GonePage />;
  if (!loaded) {
    if (!failure && isFetching && outline) return outline;
    if (!failure) return <PageSkeleton top={scrolling.top} isEmpty={!isFetching} />;
    if (!failure.status) return <NoNetwork refresh={pull} />;
    return (
      <Notice picture="missing" text="页面加载失败，请稍后重试">
        <Button type="primary" size="large" loading={isFetching} onClick={() => void pull()}>
          重新加载
        </Button>
      </Notice>
    );
  }
  const filling = isTight ? undefined : fillingSection(loaded.sections);
  if (filling)
    return (
      <RefreshContext value={refreshes}>
        {scrolling.top}
        {sections.map((section) => (
          <SectionView
            key={section.id}
            section={section}
            services={services}
            isFirst
            onFill={section === filling ? checkRoom : undefined}
          />
        ))}
      </RefreshContext>
    );
  return (
    <RefreshContext value={refreshes}>
      <SectionList {...scrolling} sections={sections} services={services} onRefresh={onPull && pull} />
    </RefreshContext>
  );
}
