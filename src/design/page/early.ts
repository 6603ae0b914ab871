import type { DesignPageData } from '../records';
import type { DesignQuery } from '../services';

/** Only the mobile site has an index.html that can send a request before the scripts load. */
export const takeEarlyDesign = (_query: DesignQuery): Promise<DesignPageData | undefined> | undefined =>
  undefined;
