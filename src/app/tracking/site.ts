/** What the scripts in the mobile site's page offer, once they have loaded. A page without them reports nothing. */
interface SiteScripts {
  /** A queue of commands that the counting script reads. */
  _czc?: { push(command: readonly unknown[]): void };
  _nvczc?: { track(eventId: string | undefined, fields: Record<string, unknown>): void };
}
const scripts = globalThis as SiteScripts;

export const siteCounter = () => scripts['_czc'];
export const siteAnalytics = () => scripts['_nvczc'];
