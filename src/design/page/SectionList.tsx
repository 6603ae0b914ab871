import { useCallback, useDeferredValue, useMemo, useRef, type ReactNode, type Ref } from 'react';
import { ListView, useSlices, type ListHandle, type ScrollEvent } from '../../kit';
import type { Section } from '../records';
import { SectionView } from './SectionView';
import type { PageServices } from './contract';

export interface ScrollingProps {
  /** Above the sections, scrolling with them. */
  top?: ReactNode;
  /** The height of a header that overlays the page: the pull indicator shows below it. */
  topHeight?: number;
  /** Called when the scroll position crosses `scrolledFrom`, in either direction. */
  onScrolled?: (isScrolled: boolean) => void;
  scrolledFrom?: number;
  ref?: Ref<ListHandle>;
}

interface SectionListProps extends ScrollingProps {
  sections: readonly Section[];
  services: PageServices;
  onRefresh?: () => unknown;
}

/** The number of sections visible on opening. Their pictures load first. */
const firstSections = 5;
/**
 * The first sections render in slices that end at these counts: one long task would block taps on a slow
 * phone.
 */
const SLICE_ENDS = [3, 4, firstSections];

/** The sections of a scrolling page, rendered as they near the viewport. */
export function SectionList({
  sections,
  services,
  top,
  topHeight,
  onScrolled,
  scrolledFrom = 0,
  onRefresh,
  ref,
}: SectionListProps) {
  const slices = useSlices(SLICE_ENDS.length);
  const deferred = useDeferredValue(sections);
  const drawn = useMemo(() => deferred.slice(0, SLICE_ENDS[slices]), [deferred, slices]);
  const last = deferred.length - 1;
  const drawSection = useCallback(
    (section: Section, index: number) => (
      <SectionView
        section={section}
        services={services}
        isFirst={index < firstSections}
        isFollowed={index < last}
      />
    ),
    [services, last],
  );
  const wasScrolled = useRef(false);
  const scrolled = ({ nativeEvent: { contentOffset } }: ScrollEvent) => {
    const isScrolled = contentOffset.y > scrolledFrom;
    if (isScrolled !== wasScrolled.current) onScrolled?.(isScrolled);
    wasScrolled.current = isScrolled;
  };
  return (
    <ListView
      ref={ref}
      rows={drawn}
      renderRow={drawSection}
      header={top}
      initialRows={firstSections}
      showsScrollBar={false}
      onScroll={scrolled}
      onRefresh={onRefresh}
      refreshOffset={topHeight}
      keepsRows
    />
  );
}
