import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** A message from the page to the app; `data` is JSON. */
export interface WebMessageEvent {
  nativeEvent: { data: string };
}

/** A tap on a link. `link` is the resolved URL, `attrLink` the one written in the HTML. */
export interface LinkMessage {
  type: 'interceptLink';
  link: string;
  attrLink: string;
}

export interface WebViewProps {
  /**
   * A fragment, or a whole document. An element with `data-message="3"` can be tapped and sends the number 3 to
   * `handleOnMessage`.
   */
  html: string;
  /** False: `html` is a whole document. */
  needGenHtml?: boolean;
  /** The base for relative URLs. */
  baseUrl?: string;
  minHeight?: number;
  /** Space below the content. */
  bottom?: number;
  hasLoading?: boolean;
  /** Links go to `handleOnMessage`; otherwise they open like every link of the app. */
  interceptLink?: boolean;
  handleOnMessage?(event: WebMessageEvent): void;
  /** Phones only: runs in the page after the kit's script. What it posts goes to `handleOnMessage`. */
  injectedScript?: string;
  /** Phones only: the inner web view. */
  webViewRef?: Ref<{ injectJavaScript(script: string): void }>;
  /** Its `height` has no effect: the block is as tall as its content. */
  style?: StyleProp<ViewStyle>;
}

export const startHeight = 150;

/** Parses a message: the `data-message` number of a tapped element, or a link. */
export function readMessage({ nativeEvent }: WebMessageEvent): number | LinkMessage | undefined {
  try {
    return JSON.parse(nativeEvent.data) ?? undefined;
  } catch {
    return undefined;
  }
}
