import { useEffect, useState, type ComponentType } from 'react';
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

type DesignKey = `design/${string}`;
type DesignComponent = ComponentType<DesignProps>;

/**
 * Components that usually appear in a page's first view are bundled with the page. All others are registered
 * under their `design/...` keys by the feature that owns them.
 */
const bundled: Record<string, ComponentType<never>> = {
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

/** These components fill the page's remaining height and have their own scrolling. */
export const fillsPage = new Set([
  'design/category',
  'design/ranking-list',
  'design/item-list',
  'design/article-center',
  'design/distributeCoupon',
]);

export const componentOf = (key: string) =>
  (bundled[key] ?? DynamicModules.getModule(key as DesignKey)) as DesignComponent | undefined;
const isKnown = (key: string) =>
  key in bundled || (key.startsWith('design/') && DynamicModules.has(key as DesignKey));

/**
 * The sections that can render now: those before the first one whose chunk is still loading, since it would
 * push down everything below it. Unknown components are shown only in development.
 */
export function useRenderableSections(sections: readonly Section[]): readonly Section[] {
  const [failed, setFailed] = useState<ReadonlySet<string>>(new Set());
  const [, rerender] = useState(0);
  const waits = ({ component }: Section) =>
    isKnown(component) && !componentOf(component) && !failed.has(component);
  const isWaiting = sections.some(waits);

  useEffect(() => {
    if (!isWaiting) return undefined;
    let current = true;
    void (async () => {
      // Loaded one at a time, so that the lower sections' chunks don't delay the first pictures.
      for (const { component } of sections) {
        if (!current) return;
        if (componentOf(component) || !isKnown(component)) continue;
        await DynamicModules.loadModule(component as DesignKey).catch(() =>
          setFailed((others) => new Set([...others, component])),
        );
        rerender((count) => count + 1);
      }
    })();
    return () => {
      current = false;
    };
  }, [sections, isWaiting]);

  const end = sections.findIndex(waits);
  const ready = end < 0 ? sections : sections.slice(0, end);
  return ready.some(({ component }) => !isKnown(component) || failed.has(component))
    ? ready.filter(({ component }) => (__DEV__ && !isKnown(component)) || componentOf(component))
    : ready;
}
