export interface PageLook {
  title: string;
  /** What an iPhone puts on its home screen for this page. */
  icon?: string;
}
