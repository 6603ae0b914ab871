import type { View } from './views';

const PICTURE_SIZE = { width: 600, height: 600 };

type Source = { uri?: string } | undefined;

/** The address that a picture or a web view is to load. */
function addressOf({ viewName, props }: View) {
  if (/ImageView$/.test(viewName)) return ([props.source ?? props.src].flat() as Source[])[0]?.uri;
  return viewName === 'RNCWebView' ? (props.newSource as Source)?.uri : undefined;
}

/**
 * Why a phone doesn't load this view's address, if it doesn't. A release build blocks `http:`, but for the machine itself,
 * where the tests' shop is.
 */
export function refusalOf(view: View) {
  const address = addressOf(view);
  if (!address) return undefined;
  if (/^(\/|[\w.-]+\/)/.test(address)) return `no host in ${address}`;
  if (/^http:\/\/(?!localhost[:/])/.test(address)) return `blocked, because it isn't https: ${address}`;
  return undefined;
}

/** The events by which a picture or a web view tells the app what became of its address. */
export function eventsOf(view: View, refusal: string | undefined): [type: string, event: object][] {
  const url = addressOf(view);
  if (!url) return [];
  if (view.viewName !== 'RNCWebView')
    return [refusal ? ['topError', { error: refusal }] : ['topLoad', { source: { url, ...PICTURE_SIZE } }]];
  const state = { url, title: '', loading: false, canGoBack: false, canGoForward: false };
  const end = refusal ? 'topLoadingError' : 'topLoadingFinish';
  return [
    ['topLoadingStart', { ...state, loading: true, navigationType: 'other' }],
    [end, { ...state, code: -1, description: refusal }],
  ];
}
