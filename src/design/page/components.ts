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
 * What usually stands in a page's first view comes with the page's own code. All other components are
 * registered by their keys, `design/...`, by the feature that has them.
 */
const atHand: Record<string, ComponentType<never>> = {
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

/** These take what the page's other components leave, down to its lower edge, and scroll by themselves. */
export const fillsPage = new Set([
  'design/category',
  'design/ranking-list',
  'design/item-list',
  'design/article-center',
  'design/distributeCoupon',
]);

export const componentOf = (key: string) =>
  (atHand[key] ?? DynamicModules.getModule(key as DesignKey)) as DesignComponent | undefined;
const isKnown = (key: string) =>
  key in atHand || (key.startsWith('design/') && DynamicModules.has(key as DesignKey));

/**
 * The sections that can be drawn: up to the first one whose code is still on its way, since its arrival would
 * push away all that stands below. Unknown ones show themselves to developers only.
 */
export function useDrawable(sections: readonly Section[]): readonly Section[] {
  const [failed, setFailed] = useState<ReadonlySet<string>>(new Set());
  const [, draw] = useState(0);
  const waits = ({ component }: Section) =>
    isKnown(component) && !componentOf(component) && !failed.has(component);
  const isWaiting = sections.some(waits);

  useEffect(() => {
    if (!isWaiting) return undefined;
    let current = true;
    void (async () => {
      // One after the other: the code of the lower sections must not hold up the first pictures.
      for (const { component } of sections) {
        if (!current) return;
        if (componentOf(component) || !isKnown(component)) continue;
        await DynamicModules.loadModule(component as DesignKey).catch(() =>
          setFailed((others) => new Set([...others, component])),
        );
        draw((count) => count + 1);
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
