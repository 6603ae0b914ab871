import type { DesignPageData } from '../records';
import type { DesignQuery } from '../services';

/** Only a browser has an address page that can ask before the app's scripts have come. */
export const takeEarlyDesign = (_query: DesignQuery): Promise<DesignPageData | undefined> | undefined =>
  undefined;
