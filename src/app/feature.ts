import { ignoreFailure } from '../base/failures';
import { isSignedOut } from './http/answer';
import { screenOf, registerRoutes } from './navigation/routes';
import { forgetLoad } from './reloading';
import type { RouteContext, RouteName, RouteParams, RouteTable } from './navigation/types';
import { DynamicModules, Screens, type PartLoaders, type ScreenLoaders } from './registry';
import type { AnyModel, Namespace } from './store/model';
import { alreadyReported } from './store/store';

export type LoadContext<Name extends RouteName> = RouteContext & { params: RouteParams<Name> };
/**
 * Route name → a function that dispatches the effects that load its screen. Called on every entry, and by
 * `useReload`.
 */
export type Loads = { readonly [Name in RouteName]?: (context: LoadContext<Name>) => unknown };

/** What a feature's `registry.ts` exports. */
export interface FeatureRegistry {
  screens?: ScreenLoaders;
  parts?: PartLoaders;
  loads?: Loads;
  models?: readonly AnyModel[];
  /** Models that may only exist once the user has agreed to the privacy policy. */
  sensitiveModels?: readonly AnyModel[];
}

/** The part of a feature that is in the first load. */
export interface Feature {
  routes: RouteTable;
  /** The rest of the feature, loaded on the first use of one of its routes, parts or models. */
  registry?: () => Promise<FeatureRegistry>;
  /** The names of the registry's parts and models. */
  parts?: readonly string[];
  models?: readonly Namespace[];
  /** Also load the feature on login or logout, because its models keep user data on the device. */
  hearsLogin?: boolean;
  /** Registry entries that the home page needs at once. They are part of the first load. */
  core?: FeatureRegistry;
}

type PartsIn<R> = R extends { parts: object } ? keyof R['parts'] & string : never;
type ModelsIn<R> = Extract<
  R[keyof R & ('models' | 'sensitiveModels')],
  readonly AnyModel[]
>[number]['namespace'];
type Unlisted<All, Listed> = [Exclude<All, Listed>] extends [never]
  ? unknown
  : { unlisted: Exclude<All, Listed> };

/** The type check verifies that the name lists and the registry match exactly. */
export const defineFeature = <
  R extends FeatureRegistry = {},
  P extends PartsIn<R> = never,
  M extends ModelsIn<R> = never,
>(
  feature: Omit<Feature, 'registry' | 'parts' | 'models'> & {
    registry?: () => Promise<R>;
    parts?: readonly P[];
    models?: readonly M[];
  } & NoInfer<Unlisted<PartsIn<R>, P> & Unlisted<ModelsIn<R>, M>>,
): Feature => feature;

/** Registers the features' names, and loads each feature on its first use. */
export function createFeatures(
  features: readonly Feature[],
  addModels: (models: readonly AnyModel[]) => void,
  isScreenOpen: (key: string) => boolean,
) {
  const loads: Record<string, ((context: RouteContext & { params: object }) => unknown) | undefined> = {};
  const arrivals = new Map<Feature, Promise<void>>();
  const joined = new Set<Feature>();
  /** By screen key: the loads waiting for their feature to arrive, oldest first. */
  const waiting = new Map<string, RouteContext>();
  let awaitingConsent: AnyModel[] | undefined = [];

  function runLoad(context: RouteContext) {
    const { currentScreen } = context;
    const result = loads[currentScreen.routeName]?.({ ...context, params: currentScreen.params });
    return Promise.resolve(result).catch((failure: unknown) => {
      if (isSignedOut(failure) && context.state.user.baseUser.id !== undefined) forgetLoad(currentScreen.key);
      alreadyReported(failure);
    });
  }

  function join({ screens = {}, parts = {}, models = [], sensitiveModels = [], ...rest }: FeatureRegistry) {
    Screens.registerModules(screens);
    DynamicModules.registerModules(parts);
    Object.assign(loads, rest.loads);
    awaitingConsent?.push(...sensitiveModels);
    addModels(awaitingConsent ? models : [...models, ...sensitiveModels]);
  }

  function fetchFeature(feature: Feature) {
    const arrival =
      arrivals.get(feature) ??
      feature.registry!().then(
        (registry) => {
          joined.add(feature);
          join(registry);
          for (const [key, entry] of waiting) {
            if (!(entry.currentScreen.routeName in feature.routes)) continue;
            waiting.delete(key);
            // Skip closed screens: their load could still start a lesson or open the login.
            if (isScreenOpen(key)) void runLoad(entry);
          }
        },
        (failure: unknown) => {
          arrivals.delete(feature);
          throw failure;
        },
      );
    arrivals.set(feature, arrival);
    return arrival;
  }
  const absent = () => features.filter((feature) => feature.registry && !joined.has(feature));

  registerRoutes(features.map(({ routes }) => routes));
  for (const feature of absent()) {
    Screens.announce(Object.keys(feature.routes).map(screenOf), () => fetchFeature(feature));
    DynamicModules.announce(feature.parts ?? [], () => fetchFeature(feature));
  }

  return {
    start() {
      for (const { core } of features) if (core) join(core);
    },
    /** Returns undefined if no unloaded feature has a model of that name. */
    fetchModel(namespace: string) {
      const feature = absent().find(({ models }) => models?.includes(namespace as Namespace));
      return feature && fetchFeature(feature);
    },
    fetchLoginListeners() {
      // A feature that arrives later still gets the login signal.
      for (const feature of absent()) if (feature.hearsLogin) fetchFeature(feature).catch(ignoreFailure);
    },
    consentGiven() {
      addModels(awaitingConsent ?? []);
      awaitingConsent = undefined;
    },
    loadRoute(context: RouteContext) {
      const { key, routeName } = context.currentScreen;
      const feature = absent().find(({ routes }) => routeName in routes);
      if (!feature || loads[routeName]) return runLoad(context);
      waiting.delete(key);
      waiting.set(key, context);
      // The screen shows the failure and offers a retry.
      return void fetchFeature(feature).catch(ignoreFailure);
    },
  };
}
