/** What the scripts in the mobile site's page offer. A page without them reports nothing. */
interface SiteTrackers {
  /** A queue of commands that the counting script reads. */
  _czc?: { push(command: readonly unknown[]): void };
  _nvczc?: { track(eventId: string | undefined, fields: Record<string, unknown>): void };
}
export const siteTrackers = globalThis as SiteTrackers;
