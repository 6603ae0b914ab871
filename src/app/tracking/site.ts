type Fields = Readonly<Record<string, unknown>>;
interface Profile {
  label: unknown;
}
interface TrackedItem {
  itemId: number | string;
  itemType: string;
}

interface SiteTracker {
  track(eventId: string | undefined, fields: Fields): void;
  registerPage(fields: Fields): void;
  setProfile(profile: Profile): void;
  setOnceProfile(profile: Profile): void;
  appendProfile(profile: Profile): void;
  incrementProfile(profile: Profile): void;
  unsetProfile(value: unknown): void;
  deleteProfile(): void;
  setItem(itemType: string, itemId: number | string, fields: Fields): void;
  deleteItem(itemType: string, itemId: number | string): void;
}

/** The globals of the mobile site's tracking scripts, once loaded. Without them nothing is reported. */
interface SiteScripts {
  /** A queue of commands that the counting script reads. */
  _czc?: { push(command: readonly unknown[]): void };
  _nvczc?: SiteTracker;
}
const scripts = globalThis as SiteScripts;

export const siteCounter = () => scripts['_czc'];
const tracker = () => scripts['_nvczc'];

/** The shop's name in the analytics. */
const PROJECT = 'dir5';

interface EventDetails {
  eventType: string;
  pageName: string;
  label?: string;
  properties?: Fields;
}

/** An event in the analytics' format, on the site and on phones. */
export const eventFields = ({ eventType, pageName, label, properties }: EventDetails) => ({
  event_type: eventType,
  page_name: pageName,
  label,
  ...properties,
});

export const nvEventTracking = (eventId: string, details: EventDetails) =>
  tracker()?.track(eventId, eventFields(details));

/** Fields that every later event of the page carries. */
export const nvRegisterPage = ({
  browser,
  pageName,
  eventId,
}: Record<'browser' | 'pageName' | 'eventId', string>) =>
  tracker()?.registerPage({
    platform_type: PROJECT,
    $browser: browser,
    page_name: pageName,
    event_id: eventId,
  });

// The visitor's profile.
export const setProfile = ({ label }: Profile) => tracker()?.setProfile({ label });
export const setOnceProfile = ({ label }: Profile) => tracker()?.setOnceProfile({ label });
export const appendProfile = ({ label }: Profile) => tracker()?.appendProfile({ label });
export const incrementProfile = ({ label }: Profile) => tracker()?.incrementProfile({ label });
export const unsetProfile = (value: unknown) => tracker()?.unsetProfile(value);
export const deleteProfile = () => tracker()?.deleteProfile();

export const nvSetItem = (
  { eventType, eventId, pageName }: Record<'eventType' | 'eventId' | 'pageName', string>,
  { itemId, itemType, itemData }: TrackedItem & { itemData: unknown },
) =>
  tracker()?.setItem(itemType, itemId, {
    event_type: eventType,
    event_id: eventId,
    page_name: pageName,
    type: 'item_set',
    project: PROJECT,
    itemData,
  });
export const nvDelItem = ({ itemId, itemType }: TrackedItem) => tracker()?.deleteItem(itemType, itemId);
