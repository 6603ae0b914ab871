import type { Ref } from 'react';
import type { WebMessageEvent } from '../../../kit';

export interface PageState {
  url: string;
  title?: string;
  canGoBack: boolean;
}
export interface PageHandle {
  /** One step back in the page's own history. */
  goBack: () => void;
  /** Posts a message to the page. */
  post: (text: string) => void;
}

export interface PageViewProps {
  ref: Ref<PageHandle>;
  address: string;
  isInner: boolean;
  /** Called for each URL that the page navigates to, sometimes more than once. */
  onState: (state: PageState) => void;
  /** Without it the page can't send messages to the app. */
  onMessage?: (event: WebMessageEvent) => void;
}
