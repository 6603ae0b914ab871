export interface PageLook {
  title: string;
  /** The icon for adding this page to an iPhone's home screen. */
  icon?: string;
}
