import type { View } from './views';

const PICTURE_SIZE = { width: 600, height: 600 };

type Source = { uri?: string } | undefined;

/** The address that a picture or a web view is to load, and reports on. */
function addressOf({ viewName, props }: View) {
  if (/ImageView$/.test(viewName)) return ([props.source ?? props.src].flat() as Source[])[0]?.uri;
  return viewName === 'RNCWebView' ? (props.newSource as Source)?.uri : undefined;
}

/** What a shell's view or module loads: by the name of a view, or of a module and its method. */
const shellAddresses: Record<string, readonly string[]> = {
  PlainVideoView: ['uri', 'poster'],
  'FileSystem.download': ['fromUrl'],
  'MusicManager.setSource': ['coverUrl'],
  'SocialShareModule.share': ['image', 'url'],
};

/**
 * Why a phone doesn't load this address, if it doesn't. iOS blocks `http:` outside of web views, but for the machine
 * itself, where the tests' shop is.
 */
function refusalOfAddress(address: unknown, isPage = false) {
  if (typeof address !== 'string' || !address) return undefined;
  if (/^(\/|[\w.-]+\/)/.test(address)) return `no host in ${address}`;
  if (!isPage && /^http:\/\/(?!localhost[:/])/.test(address))
    return `blocked, because it isn't https: ${address}`;
  return undefined;
}

const refusalOfInput = (name: string, input: Record<string, unknown>) =>
  shellAddresses[name]?.map((field) => refusalOfAddress(input[field])).find(Boolean);

/** Why a phone doesn't load this view's address, if it doesn't. */
export const refusalOf = (view: View) =>
  refusalOfAddress(addressOf(view), view.viewName === 'RNCWebView') ??
  refusalOfInput(view.viewName, view.props);

/** The shell's module, which reports the addresses that it can't load. */
export const refusing = (moduleName: string, module: object, onError: (message: string) => void) =>
  new Proxy(module, {
    get(target, member) {
      const value: unknown = Reflect.get(target, member);
      const name = `${moduleName}.${String(member)}`;
      if (typeof value !== 'function' || !shellAddresses[name]) return value;
      return (...input: [Record<string, unknown>]) => {
        const refusal = refusalOfInput(name, input[0]);
        if (refusal) onError(`${name}: ${refusal}`);
        return value.apply(target, input) as unknown;
      };
    },
  });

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
