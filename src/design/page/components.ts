import { useEffect, useState, useSyncExternalStore, type ComponentType } from 'react';
import { DynamicModules } from '../../app/hub';
import { Carousel } from '../blocks/Carousel';
import { HotZonePicture } from '../blocks/HotZonePicture';
import { Layout } from '../blocks/Layout';
import { Lead } from '../blocks/Lead';
import { NewsTicker } from '../blocks/NewsTicker';
import { PictureBlock } from '../blocks/PictureBlock';
import { TextBlock } from '../blocks/TextBlock';
import SideslipActivityGoods from '../goods/SideslipActivityGoods';
import type { Section } from '../records';
import type { DesignProps } from './contract';

export type DesignKey = `design/${string}`;
export type DesignComponent = ComponentType<DesignProps>;

/**
 * Components that usually appear in a page's first view are bundled with the page. All others are registered
 * under their `design/...` keys by the feature that owns them.
 */
export const bundled: Record<string, ComponentType<never>> = {
  'design/text': TextBlock,
  'design/image': PictureBlock,
  'design/map': HotZonePicture,
  'design/layout': Layout,
  'design/carousel': Carousel,
  'design/lead': Lead,
  'design/announcement': NewsTicker,
  'design/sideslip-activitygoods': SideslipActivityGoods,
  // The slot of the app-install banner, which the shop leaves empty.
  'design/download-app': () => null,
};

const CATEGORY = 'design/category';
/**
 * These scroll by themselves on a page of their own. Beside other sections they are as tall as their content, and the
 * page scrolls.
 */
const scrolling = new Set([
  CATEGORY,
  'design/ranking-list',
  'design/item-list',
  'design/article-center',
  'design/distributeCoupon',
]);

/**
 * The section that fills the rest of the page, which then doesn't scroll: a page's only one, or the category browser
 * among sections that don't scroll either.
 */
export function fillingSection(sections: readonly Section[]): Section | undefined {
  const [one, ...others] = sections.filter(
    ({ component }) => scrolling.has(component) || component === 'design/tabs',
  );
  const fills = one && scrolling.has(one.component) && !others.length;
  return fills && (sections.length === 1 || one.component === CATEGORY) ? one : undefined;
}

export const isKnown = (key: string) =>
  key in bundled || (key.startsWith('design/') && DynamicModules.has(key as DesignKey));

/**
 * The sections that can render now: those before the first one whose chunk is still loading, since it would
 * push down everything below it. One whose chunk failed to load stays, with a retry. Unknown components are shown only
 * in development.
 */
export function useRenderableSections(sections: readonly Section[]): readonly Section[] {
  const [failed, setFailed] = useState<ReadonlySet<string>>(new Set());
  const { watch, getLoaded } = DynamicModules;
  const loaded = useSyncExternalStore(watch, getLoaded, getLoaded);
  const waits = ({ component }: Section) =>
    isKnown(component) && !(component in bundled || loaded.has(component) || failed.has(component));
  const isWaiting = sections.some(waits);

  useEffect(() => {
    if (!isWaiting) return undefined;
    let current = true;
    void (async () => {
      // Loaded one at a time, so that the lower sections' chunks don't delay the first pictures.
      for (const { component } of sections) {
        if (!current) return;
        if (component in bundled || !isKnown(component)) continue;
        await DynamicModules.loadModule(component as DesignKey).catch(() =>
          setFailed((others) => new Set([...others, component])),
        );
      }
    })();
    return () => {
      current = false;
    };
  }, [sections, isWaiting]);

  const end = sections.findIndex(waits);
  const ready = end < 0 ? sections : sections.slice(0, end);
  const isShown = ({ component }: Section) => __DEV__ || isKnown(component);
  return ready.every(isShown) ? ready : ready.filter(isShown);
}
