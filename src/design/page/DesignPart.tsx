import {
  createContext,
  use,
  useDeferredValue,
  useEffect,
  useEffectEvent,
  useRef,
  type ReactNode,
} from 'react';
import { View, useWindowDimensions } from 'react-native';
import type { ApiError } from '../../app/hub';
import { ActivityIndicator, Button, FollowedContext, Text, createStyles } from '../../kit';
import type { PageSettings } from '../records';
import { SectionView } from './SectionView';
import { isKnown, useRenderableSections } from './components';
import type { PageServices } from './contract';
import type { LoadedPage } from './load';
import { RefreshContext, noSections, usePageServices, type PageProps } from './nesting';
import { useDesignPage } from './useDesignPage';

type OnLoad = (page: PageSettings, isEmpty: boolean) => void;

interface DesignPartProps extends PageProps {
  /** Changing it to a value above 0 reloads the page and its nested pages. */
  refreshCount?: number;
  /** Called for the cached copy, and again if the server's version differs. */
  onLoad?: OnLoad;
  /** Like `onLoad`, for the nested pages. */
  onHandleOnload?: OnLoad;
  onLoadError?(failure: ApiError): void;
  /** The height kept, with a spinner, until the sections have loaded: they would push down what stands below. */
  heightBefore?: number;
}

/** Whether a part's text holds no component. A blank text doesn't count as empty. */
export const isDesignPartEmpty = (text = '') =>
  !!text.trim() && !/(["'])type\1[^:]*:[\s\S]*\1component\1/.test(text);

const NestedLoadContext = createContext<OnLoad | undefined>(undefined);

/** A designed page embedded in a screen that has its own scrolling. For a whole screen, use `DesignPage`. */
export default function DesignPart({
  refreshCount = 0,
  onLoad,
  onLoadError,
  onHandleOnload,
  heightBefore,
  ...props
}: DesignPartProps) {
  const { loaded, failure, refresh } = useDesignPage(props);
  const services = usePageServices(props);
  useRefreshOn(refreshCount, refresh);
  useLoadReport(loaded, onLoad);
  const reportFailure = useEffectEvent((error: ApiError) => onLoadError?.(error));
  useEffect(() => {
    if (failure) reportFailure(failure);
  }, [failure]);
  return (
    <RefreshContext value={refreshCount}>
      <NestedLoadContext value={onHandleOnload}>
        {/* The screen has more content below. */}
        <FollowedContext value>
          <Sections
            loaded={loaded}
            services={services}
            heightBefore={failure ? undefined : heightBefore}
            placeholder={!!heightBefore && !failure && <ActivityIndicator style={styles.spinner} />}
          />
        </FollowedContext>
      </NestedLoadContext>
    </RefreshContext>
  );
}

function useLoadReport(loaded: LoadedPage | undefined, onLoad: OnLoad | undefined) {
  const report = useEffectEvent(({ page, text }: LoadedPage) => onLoad?.(page, isDesignPartEmpty(text)));
  useEffect(() => {
    if (loaded) report(loaded);
  }, [loaded]);
}

function useRefreshOn(count: number, refresh: () => unknown) {
  const seen = useRef(count);
  const raise = useEffectEvent((next: number) => {
    if (next > 0 && next !== seen.current) void refresh();
    seen.current = next;
  });
  useEffect(() => raise(count), [count]);
}

interface SectionsProps {
  loaded: LoadedPage | undefined;
  services: PageServices;
  /** The page's height until its sections have loaded. */
  heightBefore?: number;
  /** Shown until there is a first section. */
  placeholder?: ReactNode;
}

function Sections({ loaded, services, heightBefore, placeholder }: SectionsProps) {
  const sections = useRenderableSections(loaded?.sections ?? noSections);
  const drawn = useDeferredValue(sections, noSections);
  const isComing =
    !loaded || drawn.length < loaded.sections.filter(({ component }) => isKnown(component)).length;
  return (
    <View style={isComing && { minHeight: heightBefore }}>
      {isComing && !drawn.length && placeholder}
      {drawn.map((section, index) => (
        <SectionView
          key={section.id}
          section={section}
          services={services}
          isFollowed={index < drawn.length - 1}
        />
      ))}
    </View>
  );
}

/** A page nested in another one. `around` lists the enclosing pages. */
export function NestedDesignPage({ around, ...props }: PageProps & { around: readonly string[] }) {
  const { loaded, failure, isGone, isFetching, refresh } = useDesignPage(props);
  useRefreshOn(use(RefreshContext), refresh);
  useLoadReport(loaded, use(NestedLoadContext));
  const services = usePageServices(props, around);
  const { height } = useWindowDimensions();
  return (
    <>
      {!loaded && (failure || isFetching) && (
        <View style={styles.fallback}>
          {failure && <Text kind="note">{isGone ? '未找到该页' : '载入出错'}</Text>}
          {isFetching ? (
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
      {/* Keeps the previous tab's height while loading, or the outer page would jump to its top. */}
      <Sections loaded={loaded} services={services} heightBefore={height} />
    </>
  );
}

const styles = createStyles({
  spinner: { paddingVertical: 50 },
  fallback: { paddingVertical: 50, alignItems: 'center', gap: 16 },
});
