/*
 * Guards against one user's data being left for the next. It collects the models of all features,
 * fills each one's personal fields with a marker, dispatches the logout reset and expects the
 * initial state back. A field counts as personal unless `sharedFields` lists it, so a new field is
 * covered without a change here.
 */
import { expect, test } from 'vitest';
import type { AnyModel, Namespace } from './app/store/model';
import { createShopStore } from './app/store/store';
import { features } from './shop';

/**
 * A feature's `core` is a plain value and its `registry` is called to get one; `Promise.all`
 * accepts both, and `undefined` too.
 */
const registries = await Promise.all(features.flatMap(({ core, registry }) => [core, registry?.()]));
const personalModels = registries
  .flatMap((registry) => [...(registry?.models ?? []), ...(registry?.sensitiveModels ?? [])])
  .filter(({ impersonal }) => !impersonal);

/** The fields that are the same for all users. Every other field must be reset by a logout. */
const sharedFields: Partial<Record<Namespace, readonly string[]>> = {
  user: ['loginInfo', 'accountLoginNeedCaptcha', 'tokenCaptcha', 'imgCode', 'feedbackGroup'],
  // `items` and `courses` have their per-user fields cleared record by record: see the item model's tests.
  item: [
    'items',
    'courses',
    'failed',
    'clockLead',
    'outerCategory',
    'recommends',
    'otherRecommends',
    'itemRelations',
  ],
  search: ['scanResult'],
  shop: ['shopCategory', 'searchResult'],
  shopCommon: ['shops', 'initShop'],
  ugc: ['columns'],
  wallet: ['topupRuleList'],
};

test.each(personalModels.map((model) => [model.namespace, model] as const))(
  'the model %s keeps nothing of the user after a logout',
  (namespace, model) => {
    const personal = Object.keys(model.state).filter((field) => !sharedFields[namespace]?.includes(field));
    // The marker differs from the initial value, so a field that the reset forgets fails the
    // comparison.
    const used = Object.fromEntries(personal.map((field) => [field, { of: 'the former user' }]));
    const failures: unknown[] = [];
    const store = createShopStore({ extra: {}, onError: (failure) => failures.push(failure) });
    const user = personalModels.find((one) => one.namespace === 'user')!;
    // `start` is removed so that nothing but the reset acts on the state. The `user` model is
    // registered as well because the reset is its action.
    store.register([
      { ...model, state: { ...model.state, ...used }, start: undefined },
      { ...user, start: undefined },
    ] as AnyModel[]);
    store.dispatch({ type: 'user/resetDataAfterLogout', payload: {} });
    // The failures are compared too, so that an error caught by the store can't pass unnoticed.
    expect([store.getState()[namespace], failures]).toEqual([model.state, []]);
  },
);
