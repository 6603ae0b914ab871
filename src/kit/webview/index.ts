export { sanitize } from './sanitize';
export { readMessage } from './types';
export type { LinkMessage, WebMessageEvent, WebViewProps } from './types';
export { WebView } from './WebView';
