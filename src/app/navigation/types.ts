import type { IconName } from '../../kit';
import type { Dispatch, KnownStates } from '../store/model';
import type { GivenParams, ParamKinds, ReadParams, commonKinds } from './params';

export type Params = Readonly<Record<string, unknown>>;

/**
 * Every route name of the shop. A feature adds its table's names beside the table:
 *
 *   declare module '../app/navigation/types' { interface Routes extends NamesOf<typeof tradeRoutes> {} }
 */
// oxlint-disable-next-line typescript/no-empty-interface, typescript/no-empty-object-type
export interface Routes {}
export type NamesOf<Table> = { [Name in keyof Table]: KindsOf<Table[Name]> };
export type RouteName = keyof Routes & string;

type NamesInPath<Path> = Path extends `${string}:${infer Rest}`
  ? Rest extends `${infer Name}/${infer Tail}`
    ? Name | NamesInPath<Tail>
    : Rest
  : never;
type Declared<Entry> = Entry extends { params: infer Kinds } ? Kinds : unknown;
type KindsOf<Entry> = typeof commonKinds &
  Declared<Entry> &
  Record<
    Exclude<Entry extends { path: infer Path } ? NamesInPath<Path> : never, keyof Declared<Entry>>,
    'id!'
  >;

/** A route's parameters as its screen reads them. */
export type RouteParams<Name extends RouteName> = Name extends unknown ? ReadParams<Routes[Name]> : never;
/** A route's parameters as a caller passes them. */
export type NavigateParams<Name extends RouteName> = Name extends unknown ? GivenParams<Routes[Name]> : never;
/** The parameters are optional if none of them is required. */
export type ParamsArgument<Name extends RouteName> =
  object extends NavigateParams<Name> ? [params?: NavigateParams<Name>] : [params: NavigateParams<Name>];
export type Navigate = <Name extends RouteName>(routeName: Name, ...params: ParamsArgument<Name>) => void;
/** A route with matching parameters, for tables and props: `['Item', { itemId }]`. */
export type Destination = { [Name in RouteName]: readonly [Name, ...ParamsArgument<Name>] }[RouteName];

export interface RouteEntry {
  /** Fixed segments and `:name` parameters. Defaults to the route's name in lower case. */
  path?: string;
  /** Name → kind. A `:name` of the path is a required `id` unless it is declared here; an optional last one may be left off. */
  params?: ParamKinds;
  /** The registered name of its screen. Defaults to the route's name. */
  screen?: string;
  /** Requires a signed-in user. */
  login?: boolean;
  /**
   * The shopper is in the middle of something: a form, a checkout, a lesson. It isn't reloaded after a write without a
   * response.
   */
  inProgress?: boolean;
  /** Works without a network for the user whom the device knows, such as a downloaded lesson. */
  opensOffline?: boolean;
  /** On phones a swipe doesn't go back: the screen asks before it closes, must be finished, or has swipes of its own. */
  swipeBack?: false;
  /** The end of a flow: browser Back skips it once the shopper has moved on. */
  finished?: boolean;
  /** Makes the route a home tab. `tabOrder` sets its position in the bar. */
  tab?: {
    label: string;
    icon: IconName;
    activeIcon?: IconName;
    badge?: (state: KnownStates) => number;
  };
  /** For a home tab that can also be opened above the tabs: its path there. */
  pushedPath?: string;
}
export type RouteTable = Readonly<Record<string, RouteEntry>>;

export interface RouteContext {
  dispatch: Dispatch;
  /** The store's state before the navigation. */
  state: KnownStates;
  prevScreen: CurrentScreen;
  currentScreen: CurrentScreen;
  /** The navigation that opened the screen, or `RELOAD` when called through `useReload`. */
  navigation: NavigationAction | { type: 'RELOAD' };
}

export interface Route {
  key: string;
  routeName: string;
  params?: Params;
}
/** The home tabs are always the first route; the screens above them follow. */
export interface HomeRoute extends Route {
  index: number;
  routes: readonly Route[];
}
export interface NavigationState {
  index: number;
  routes: readonly [HomeRoute, ...Route[]];
}

export interface CurrentScreen {
  key: string;
  routeName: string;
  params: Params;
  /** 0 on the home tabs, n on the n-th screen above them. */
  step: number;
}

interface Common {
  /** Applied first, in the same store update. */
  preAction?: NavigationAction;
  /** The home tab to make active. */
  tabName?: string;
}
interface Target {
  routeName: string;
  params?: Params;
  key?: string;
  /** For the home tabs: the tab to show. */
  action?: { routeName: string; params?: Params };
}
export type NavigationAction = Common &
  (
    | { type: 'Navigation/INIT' }
    | ({ type: 'Navigation/NAVIGATE' } & Target)
    | ({ type: 'Navigation/PUSH' } & Target)
    | ({ type: 'Navigation/REPLACE' } & Target)
    | { type: 'Navigation/BACK'; key?: string; id?: string }
    | { type: 'Navigation/POP'; n?: number; id?: string }
    | { type: 'Navigation/POP_TO_TOP' }
    | { type: 'Navigation/RESET'; actions: readonly Target[] }
    | { type: 'Navigation/SET_PARAMS'; key: string; params: Params }
    /** The browser moved in its history: show the screens of the entry it arrived at. */
    | { type: 'Navigation/RESTORE'; tab: string; stack: readonly Route[] }
  );

export const isBackward = (action: RouteContext['navigation']) =>
  action.type === 'Navigation/BACK' ||
  action.type === 'Navigation/POP' ||
  action.type === 'Navigation/RESTORE';

export interface HistoryOptions {
  getState: () => NavigationState;
  subscribe: (listener: () => void) => unknown;
  dispatch: (action: NavigationAction) => void;
  /** Opens the first screen. */
  land: (action: NavigationAction) => void;
}

export interface StackViewProps {
  state: NavigationState;
  /** Phones: a screen was already swiped away natively. The state must follow unconditionally, by this step. */
  onDismissed: (step: NavigationAction) => void;
}
