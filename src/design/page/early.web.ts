import type { DesignPageData } from '../records';
import type { DesignQuery } from '../services';

declare global {
  /** Sent by index.html, for a browser that holds no copy of the home page. */
  var homeDesign: Promise<Response> | undefined;
}

/** The answer to the request that index.html has sent, once. A failed one is left to the usual request. */
export async function takeEarlyDesign({
  path,
  owner,
  isPreview,
}: DesignQuery): Promise<DesignPageData | undefined> {
  const request = globalThis.homeDesign;
  if (!request || path !== '/index' || owner || isPreview) return undefined;
  globalThis.homeDesign = undefined;
  try {
    const answer = await request;
    return answer.ok ? (await answer.json()).data : undefined;
  } catch {
    return undefined;
  }
}
