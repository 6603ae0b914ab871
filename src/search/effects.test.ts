/*
 * Runs `search/addOnItem` in a real store against the test back end and checks two things: whether
 * the caller must ask for a SKU, and whether an add request was sent. The cases are a book, goods
 * of several kinds and a course already bought.
 */
import { expect, test } from 'vitest';
import { itemNamed } from '../../server/catalogue';
import { seededCourses } from '../../server/courses/seeds';
import { PASSWORD, SHOPPER } from '../../server/stand-in/shoppers';
import { startBackEnd } from '../../test/back-end';
import { userModel } from '../accounts/model';
import { commonModel } from '../app/common/model';
import { createShopStore } from '../app/store/store';
import { itemModel } from '../item/model';
import { models as cartModels } from '../trade/registry';
import { searchModel } from './model';

const backEnd = startBackEnd();

test.each([
  ['a book goes into the cart', itemNamed('小王子', 2).id, { needsChoice: false, isAdded: true }],
  ['goods of several kinds ask which', itemNamed('布面精装手账本').id, { needsChoice: true, isAdded: false }],
  ['a bought course stays out', seededCourses.audio, { needsChoice: false, isAdded: false }],
])('adding on to a promotion: %s', async (_, itemId, expected) => {
  const { dispatch, register } = createShopStore({ extra: {}, onError() {} });
  // `addOnItem` dispatches to the item and cart models, so they are registered along with the
  // search model.
  register([commonModel, userModel, ...cartModels, itemModel, searchModel]);
  await dispatch({
    type: 'user/checkPwdUpdate',
    payload: { user: { loginBy: SHOPPER.mobile, password: PASSWORD } },
  });
  // Set up after the sign-in, so only requests from then on count. `||=` keeps the flag true once
  // an add path was seen.
  let isAdded = false;
  backEnd.intercept = (path) => void (isAdded ||= path.includes('/add'));
  const { needsChoice } = await dispatch({ type: 'search/addOnItem', payload: { itemId, activityId: 1 } });
  expect({ needsChoice, isAdded }).toEqual(expected);
});
