import type { ComponentProps, ComponentType } from 'react';
import type { PropsOf } from '../app/registry';

declare module '../app/registry' {
  interface Parts {
    DesignPart: PropsOf<typeof import('./page/DesignPart')>;
    NestedDesignPage: ComponentProps<typeof import('./page/DesignPart').NestedDesignPage>;
    GoodsItemCard: PropsOf<typeof import('./goods/GoodsItemCard')>;
  }
  interface Modules {
    /** The components of designed pages. Any feature may register some; each takes its own `DesignProps`. */
    [key: `design/${string}`]: ComponentType<never>;
  }
}
