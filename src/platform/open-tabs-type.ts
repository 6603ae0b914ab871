/** Tells the browser's other tabs what this one has open. */
export interface OpenTabs {
  /** Holds the name until the returned function is called or the tab closes. */
  hold(name: string): () => void;
  /** Whether a tab holds the name. True in a browser that can't tell. */
  isHeld(name: string): Promise<boolean>;
}
